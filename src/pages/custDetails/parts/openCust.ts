import { inject, provide, reactive, toRefs, type InjectionKey } from 'vue';
import { usePage } from '@/app/page';
import type { useCustDetails } from '@/modules/custDetails';
import { useGlobal } from '@/modules/global';
import type { ShownCust } from '@/services/cust/detail';
import { useHeldCust } from './heldCust';

type Held = ReturnType<typeof useCustDetails>['$state'];

/** What the blocks of the detail page use. They are drawn only when there is a record. */
export type OpenCust = Held & { cust: ShownCust; refresh: () => Promise<void> };

const key: InjectionKey<OpenCust> = Symbol('openCust');

export const useOpenCust = () => inject(key)!;

export function provideOpenCust(custId: string) {
  const page = usePage();
  const { held, load } = useHeldCust(custId);
  page.onShow(load);

  function refresh() {
    // The reload replaces the row of the log entry that is playing.
    if (page.isCurrent()) useGlobal().pauseAudio();
    return held.refreshPage();
  }

  const shown = reactive({ ...toRefs(held.$state), refresh });
  provide(key, shown as OpenCust);
  return { shown, load, refresh };
}
