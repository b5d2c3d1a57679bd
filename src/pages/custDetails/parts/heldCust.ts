import { useCustDetails } from '@/modules/custDetails';

/** For a page about a customer: it shares the customer's record with the other pages about them. */
export function useHeldCust(custId = '') {
  const held = useCustDetails(custId);
  const load = async () => {
    if (custId) await held.initCust({ custId });
  };
  void load();
  return { held, load, refresh: held.refreshPage };
}
