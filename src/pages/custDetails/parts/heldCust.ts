import { useCustDetails } from '@/modules/custDetails';

/** A page about a customer, whose record it shares with the other pages about them. */
export function useHeldCust(custId = '') {
  const held = useCustDetails(custId);
  const load = () => held.initCust({ custId });
  if (custId) void load();
  return { held, load, refresh: held.refreshPage };
}
