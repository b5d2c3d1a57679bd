import { onBeforeUnmount, watch, type ShallowRef } from 'vue';
import type { ChildViewEvents } from '@/platform/webView';

/** In a browser the page is in an iframe, which reports neither that it failed to load nor which frame sent a message. */
export function useBrowserView(
  frame: Readonly<ShallowRef<HTMLIFrameElement | null>>,
  address: () => string,
  on: Pick<ChildViewEvents, 'message'> & { fail?: () => void },
) {
  function receive({ source, data, origin }: MessageEvent) {
    if (source && source === frame.value?.contentWindow) on.message(data, origin);
  }
  addEventListener('message', receive);
  onBeforeUnmount(() => removeEventListener('message', receive));

  if (on.fail) {
    watch(
      address,
      (url) => {
        if (url) fetch(url, { method: 'HEAD', mode: 'no-cors' }).catch(() => url === address() && on.fail!());
      },
      {
        immediate: true,
      },
    );
  }

  /** A page of another origin does not allow this. */
  function run(script: string) {
    try {
      (frame.value?.contentWindow as (Window & { eval(code: string): void }) | null | undefined)?.eval(script);
    } catch {
      // the page plays by itself or not at all
    }
  }
  return { run };
}
