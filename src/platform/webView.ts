import { phoneSystem } from './native';
import { getStorage, removeStorage, setStorage } from './storage';
import { system } from './system';

/** A page of another site in a view of its own that lies over a part of the screen; phones only. */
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
  /** An iPhone's bar has a button for it, if there is something to do. */
  play?: () => void;
}

/** The view that stands now. It outlives a restart of the app's own pages, which then know nothing of it. */
const standingKey = 'childView';

const browserPlugin = () => import('@capgo/inappbrowser');

function originOf(url: string) {
  try {
    return new URL(url).origin;
  } catch {
    return '';
  }
}

/** The bar is drawn by an iPhone alone; the plug-in's type asks for a button of both systems. */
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

/** What Android's view takes beside the options that the plug-in knows: `build/phone/changedPlugins.ts` teaches it "mayFilm". */
const androidOptions = ({ area, mayFilm }: Opening) => ({
  ...placeOf(area),
  enabledSafeBottomMargin: true,
  preventDeeplink: true,
  mayFilm,
});

/**
 * Opens the view. There is one at a time. On Android it lies over the area that the page leaves for it. On an iPhone it
 * fills the screen, and no touch reaches the app beneath: there it has a bar of its own with the way back.
 */
export async function openChildView(opening: Opening, on: ChildViewEvents): Promise<ChildView> {
  const { url, mayLeave } = opening;
  const { InAppBrowser: browser, BackgroundColor, ToolBarType } = await browserPlugin();
  let origin = originOf(url);
  let open = true;
  let own = '';
  const listening = await Promise.all([
    browser.addListener('urlChangeEvent', (event) => {
      origin = originOf(event.url);
      on.moved(event.url);
    }),
    browser.addListener('browserPageLoaded', on.loaded),
    browser.addListener('pageLoadError', on.fail),
    browser.addListener('messageFromWebview', ({ detail }) => on.message(detail, origin)),
    browser.addListener('buttonNearDoneClick', () => on.play?.()),
    browser.addListener('closeEvent', (event) => {
      // The page may have opened a view of its own, which the user leaves first.
      const another = own && event.id && event.id !== own;
      if (!open || another) return;
      end();
      on.closed();
    }),
  ]);
  function end() {
    open = false;
    removeStorage(standingKey);
    for (const listener of listening) void listener.remove();
  }

  const onIphone = phoneSystem() === 'ios';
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

/** To be called at the start: a view that stood when the app's pages were loaded afresh belongs to no page any more. */
export async function closeForgottenView() {
  const id = getStorage<string>(standingKey);
  if (!id) return;
  removeStorage(standingKey);
  const { InAppBrowser } = await browserPlugin();
  await InAppBrowser.close({ id, isAnimated: false }).catch(() => {});
}
