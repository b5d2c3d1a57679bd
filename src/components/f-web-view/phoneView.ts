import { inject, onBeforeUnmount, onMounted, watch, type ShallowRef } from 'vue';
import { pageKey, usePage } from '@/app/page';
import { topPage } from '@/app/stack';
import { openChildView, type ChildView, type ChildViewEvents } from '@/platform/webView';

const boxOf = (element?: Element | null) => element?.getBoundingClientRect() ?? new DOMRect();

/** The element's place after its page has slid in: the view opens before that has ended. */
function placeOf(element: HTMLElement) {
  const { x, y, width, height } = boxOf(element);
  const page = element.closest('.page');
  const sliding = boxOf(page);
  const resting = boxOf(page?.parentElement);
  return new DOMRect(x - sliding.x + resting.x, y - sliding.y + resting.y, width, height);
}

/** The native view covers everything that the app draws, so it is there only while its page is on top. */
export function usePhoneView(
  area: Readonly<ShallowRef<HTMLElement | null>>,
  address: () => string,
  mayFilm: boolean,
  on: Omit<ChildViewEvents, 'closed'>,
) {
  const page = usePage();
  const entry = inject(pageKey);
  let view: Promise<ChildView> | undefined;

  function show() {
    if (view || !address() || !area.value || topPage() !== entry) return;
    const mayLeave = !entry?.answersBackKey;
    view = openChildView({ url: address(), area: placeOf(area.value), mayLeave, mayFilm }, { ...on, closed });
    view.catch(on.fail);
  }
  /** The user went back. The native view gets this event, not the page. */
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
