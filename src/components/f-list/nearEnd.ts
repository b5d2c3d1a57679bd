import { onScopeDispose, watch, type Ref, type WatchSource } from 'vue';

const distance = 100;

/** Runs when the end comes near the scroller's lower edge, and again if it is still near after rows were added. */
export function useNearEnd(scroller: Ref<HTMLElement | undefined>, end: Ref<HTMLElement | undefined>, rows: WatchSource, run: () => void) {
  let observer: IntersectionObserver | undefined;
  const stop = () => observer?.disconnect();

  watch(
    [end, rows],
    () => {
      stop();
      if (!end.value) return;
      observer = new IntersectionObserver(
        (reports) => {
          if (reports.at(-1)!.isIntersecting) run();
        },
        {
          root: scroller.value,
          rootMargin: `0px 0px ${distance}px`,
        },
      );
      observer.observe(end.value);
    },
    { flush: 'post' },
  );
  onScopeDispose(stop);
}
