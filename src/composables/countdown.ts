import { onScopeDispose, ref } from 'vue';

/** Counts seconds down to 0, and can be started again one second later. */
export function useCountdown(seconds: number) {
  const timeDown = ref(seconds);
  const running = ref(false);
  let timer: ReturnType<typeof setInterval>;

  function stop() {
    clearInterval(timer);
    running.value = false;
    timeDown.value = seconds;
  }

  function start() {
    stop();
    running.value = true;
    timer = setInterval(() => (timeDown.value ? timeDown.value-- : stop()), 1000);
  }

  onScopeDispose(stop);
  return { timeDown, running, start, stop };
}
