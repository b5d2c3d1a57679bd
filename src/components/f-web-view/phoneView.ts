import { inject, onBeforeUnmount, onMounted, watch, type ShallowRef } from 'vue';
import { pageKey, usePage } from '@/app/page';
import { topPage } from '@/app/stack';
import { openChildView, type ChildView, type ChildViewEvents } from '@/platform/webView';

/** Lies above everything that the app draws, so it is there only while its page is on top. */
export function usePhoneView(area: Readonly<ShallowRef<HTMLElement | null>>, address: () => string, on: Omit<ChildViewEvents, 'closed'>) {
  const page = usePage();
  const entry = inject(pageKey);
  let view: Promise<ChildView> | undefined;

  function show() {
    if (view || !address() || !area.value || topPage() !== entry) return;
    view = openChildView(address(), area.value.getBoundingClientRect(), { ...on, closed });
    view.catch(on.fail);
  }
  /** The phone's back key reaches the view, not the page. */
  function closed() {
    view = undefined;
    if (entry?.run('backKey').includes(true)) show();
    else page.back();
  }
  function hide() {
    void view?.then(
      ({ close }) => close(),
      () => {},
    );
    view = undefined;
  }

  watch(address, (url) =>
    view && url
      ? void view.then(
          ({ load }) => load(url),
          () => {},
        )
      : show(),
  );
  onMounted(show);
  page.onShow(show);
  page.onHide(hide);
  onBeforeUnmount(hide);

  return {
    run: (script: string) =>
      void view?.then(
        ({ run }) => run(script),
        () => {},
      ),
  };
}
