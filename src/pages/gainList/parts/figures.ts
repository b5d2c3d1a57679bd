import dayjs from 'dayjs';
import { computed, ref } from 'vue';
import { usePage } from '@/app/page';
import { useLoad } from '@/composables/load';
import { gainApi } from '@/services/gain/api';

/** In ms. */
const lifetime = 120_000;

/** The user's leads and what they have gained today; loaded again when the tab shows and they are old. */
export function useFigures() {
  const load = useLoad(() => Promise.all([gainApi.getMineInitData(), gainApi.getMineTotalGainData()]), { manual: true });
  const updateTimeText = ref('');
  let outTime = 0;

  async function updateNumber() {
    await load.restart();
    outTime = Date.now() + lifetime;
    updateTimeText.value = dayjs().format('HH:mm');
  }
  usePage().onShow(() => Date.now() > outTime && updateNumber());

  const figures = computed(() => ({ today: load.reply?.[0].data, total: load.reply?.[1].data, time: updateTimeText.value }));
  return { figures, pageLoading: computed(() => load.loading), updateNumber };
}
