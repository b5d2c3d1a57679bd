import { computed } from 'vue';
import { usePage } from '@/app/page';
import { useCustDetails } from '@/modules/custDetails';

/** The customer of each open page that needs one. */
const holders = new Map<symbol, string>();

/** Has the store hold this customer whenever the page shows; it is emptied when the last page about them has closed. */
export function useHeldCust(custId: string | undefined) {
  const page = usePage();
  const store = useCustDetails();
  const load = () => store.initCust({ custId: custId ?? '' });

  if (custId) {
    const holder = Symbol(custId);
    holders.set(holder, custId);
    page.onShow(load);
    page.onUnload(() => {
      holders.delete(holder);
      if (store.holds(custId) && ![...holders.values()].includes(custId)) store.clearCust();
    });
  }

  return {
    /** The store, while it is about this customer. */
    held: computed(() => (store.holds(custId) ? store : undefined)),
    load,
    refresh: () => store.refreshPage(custId),
  };
}
