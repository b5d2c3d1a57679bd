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
  /** What the page posted, and the site it stood on. */
  message: (data: unknown, origin: string) => void;
  /** The phone's back key closed the view. */
  closed: () => void;
}

function originOf(url: string) {
  try {
    return new URL(url).origin;
  } catch {
    return '';
  }
}

/** Opens the view over the area of an element. There is one at a time. */
export async function openChildView(url: string, area: DOMRect, on: ChildViewEvents): Promise<ChildView> {
  const { InAppBrowser: browser, ToolBarType } = await import('@capgo/inappbrowser');
  let origin = originOf(url);
  let open = true;
  const listening = await Promise.all([
    browser.addListener('urlChangeEvent', (event) => void (origin = originOf(event.url))),
    browser.addListener('browserPageLoaded', on.loaded),
    browser.addListener('pageLoadError', on.fail),
    browser.addListener('messageFromWebview', ({ detail }) => on.message(detail, origin)),
    browser.addListener('closeEvent', () => {
      if (open) on.closed();
    }),
  ]);
  await browser.openWebView({
    url,
    toolbarType: ToolBarType.BLANK,
    isAnimated: false,
    x: Math.round(area.x),
    y: Math.round(area.y),
    width: Math.round(area.width) || system.windowWidth,
    height: Math.round(area.height),
  });
  return {
    load: (address) => void browser.setUrl({ url: address }),
    run: (code) => void browser.executeScript({ code }),
    close() {
      open = false;
      for (const listener of listening) void listener.remove();
      void browser.close({ isAnimated: false }).catch(() => {});
    },
  };
}
