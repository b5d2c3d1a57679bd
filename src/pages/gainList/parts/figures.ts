import dayjs from 'dayjs';
import { computed, ref } from 'vue';
import { usePage } from '@/app/page';
import { useLoad } from '@/composables/load';
import { gainApi } from '@/services/gain/api';

/** In ms. */
const lifetime = 120_000;

/** The user's leads and what they have gained today; loaded again when the tab shows and they are old. */
export function useFigures() {
  const today = useLoad(() => gainApi.getMineInitData(), { manual: true });
  const total = useLoad(() => gainApi.getMineTotalGainData(), { manual: true });
  const updateTimeText = ref('');
  let outTime = 0;

  async function updateNumber() {
    await Promise.all([today.reload(), total.reload()]);
    // What could not be loaded stays as it was, and is loaded again when the page is next shown.
    if (today.failed || total.failed) return;
    outTime = Date.now() + lifetime;
    updateTimeText.value = dayjs().format('HH:mm');
  }
  usePage().onShow(() => {
    if (Date.now() > outTime) updateNumber();
  });

  const figures = computed(() => ({
    today: today.reply && (today.reply.data ?? {}),
    total: total.reply && (total.reply.data ?? 0),
    time: updateTimeText.value,
  }));
  return { figures, pageLoading: computed(() => today.loading || total.loading), updateNumber };
}
