import { phoneSystem } from './native';
import { getStorage, removeStorage, setStorage } from './storage';
import { system } from './system';

/** A page of another site in its own native view, which covers a part of the screen; phones only. */
export interface ChildView {
  load(url: string): void;
  /** Runs a script in the page. */
  run(script: string): void;
  close(): void;
}

export interface ChildViewEvents {
  /** The page could not be loaded. */
  fail: () => void;
  loaded: () => void;
  /** The view went to this address. */
  moved: (url: string) => void;
  /** What the page posted, and the site it stood on. */
  message: (data: unknown, origin: string) => void;
  /** The user closed the view: by the phone's back key, or by the arrow in an iPhone's bar. */
  closed: () => void;
  /** If this is set, the bar on an iPhone has a play button. */
  play?: () => void;
}

/** The storage key of the view that is open. A view stays open if the app's own pages restart, but then they don't know it. */
const standingKey = 'childView';

/** In ms. */
const longestMove = 10_000;

const browserPlugin = () => import('@capgo/inappbrowser');

function originOf(url: string) {
  try {
    return new URL(url).origin;
  } catch {
    return '';
  }
}

/** Only an iPhone draws the bar, but the plug-in's type needs a button for both systems. */
const playButton = {
  ios: { iconType: 'sf-symbol', icon: 'play.rectangle' },
  android: { iconType: 'vector', icon: 'play' },
} as const;

const placeOf = ({ x, y, width, height }: DOMRect) => ({
  x: Math.round(x),
  y: Math.round(y),
  width: Math.round(width) || system.windowWidth,
  height: Math.round(height),
});

interface Opening {
  url: string;
  area: DOMRect;
  /** The user may go back from the page. */
  mayLeave: boolean;
  /** The page gets the camera and the microphone, once the user lets the app use them. An iPhone asks for each page itself. */
  mayFilm: boolean;
}

/** Options for Android's view that the plug-in doesn't know. `build/phone/changedPlugins.ts` adds "mayFilm" to it. */
const androidOptions = ({ area, mayFilm }: Opening) => ({
  ...placeOf(area),
  enabledSafeBottomMargin: true,
  preventDeeplink: true,
  mayFilm,
});

/**
 * Opens the view; there is only one at a time. On Android it covers the area that the page leaves free. On an iPhone it fills the
 * screen, so it has its own bar with a way back.
 */
export async function openChildView(opening: Opening, on: ChildViewEvents): Promise<ChildView> {
  const { url, mayLeave } = opening;
  const { InAppBrowser: browser, BackgroundColor, ToolBarType } = await browserPlugin();
  const onIphone = phoneSystem() === 'ios';
  let failing: ReturnType<typeof setTimeout> | undefined;
  let origin = originOf(url);
  let open = true;
  let own = '';
  const listening = await Promise.all([
    browser.addListener('urlChangeEvent', (event) => {
      origin = originOf(event.url);
      on.moved(event.url);
    }),
    browser.addListener('browserPageLoaded', () => {
      if (onIphone) clearTimeout(failing);
      on.loaded();
    }),
    browser.addListener('pageLoadError', () => {
      clearTimeout(failing);
      // An iPhone also reports a page that goes on to another address before it has loaded. That one gets time to load.
      failing = setTimeout(on.fail, onIphone && origin ? longestMove : 0);
    }),
    browser.addListener('messageFromWebview', ({ detail }) => on.message(detail, origin)),
    browser.addListener('buttonNearDoneClick', () => on.play?.()),
    browser.addListener('closeEvent', (event) => {
      // The page may have opened another view. The user closes that one first.
      const another = own && event.id && event.id !== own;
      if (!open || another) return;
      end();
      on.closed();
    }),
  ]);
  function end() {
    open = false;
    clearTimeout(failing);
    removeStorage(standingKey);
    for (const listener of listening) void listener.remove();
  }

  const bar = { toolbarType: ToolBarType.COMPACT, showArrow: true, title: '', buttonNearDone: on.play && playButton };
  const { id } = await browser.openWebView({
    url,
    isAnimated: false,
    backgroundColor: BackgroundColor.WHITE,
    ...(onIphone && mayLeave ? bar : { toolbarType: ToolBarType.BLANK }),
    ...(onIphone ? {} : androidOptions(opening)),
  });
  own = id;
  setStorage(standingKey, id);
  return {
    load: (address) => void browser.setUrl({ id, url: address }),
    run: (code) => void browser.executeScript({ id, code }),
    close() {
      end();
      void browser.close({ id, isAnimated: false }).catch(() => {});
    },
  };
}

/** Call it at the start: if the app's pages were loaded again while a view was open, the view belongs to no page. */
export async function closeForgottenView() {
  const id = getStorage<string>(standingKey);
  if (!id) return;
  removeStorage(standingKey);
  const { InAppBrowser } = await browserPlugin();
  await InAppBrowser.close({ id, isAnimated: false }).catch(() => {});
}
