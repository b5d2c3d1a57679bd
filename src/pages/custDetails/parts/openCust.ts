import { inject, provide, shallowReactive, watchEffect, type InjectionKey } from 'vue';
import type { useCustDetails } from '@/modules/custDetails';
import type { ShownCust } from '@/services/cust/detail';
import { useHeldCust } from './heldCust';

type Held = ReturnType<typeof useCustDetails>['$state'];

/** What the blocks of the detail page know; they stand only once there is a record. */
export type OpenCust = Held & { cust: ShownCust; refresh: () => Promise<void> };

const key: InjectionKey<OpenCust> = Symbol('openCust');

export const useOpenCust = () => inject(key)!;

/**
 * Follows the store while that holds this customer. Meanwhile the page keeps what it showed last, and with it its scroll position:
 * while another customer's page lies above it, and while it slides away.
 */
export function provideOpenCust(custId: string) {
  const { held, load, refresh } = useHeldCust(custId);
  const shown = shallowReactive<Partial<OpenCust>>({ refresh });

  watchEffect(
    () => {
      const state = held.value?.$state;
      if (state?.cust || state?.failed) Object.assign(shown, state);
      else shown.failed = '';
    },
    { flush: 'sync' },
  );

  provide(key, shown as OpenCust);
  return { shown, load, refresh };
}
