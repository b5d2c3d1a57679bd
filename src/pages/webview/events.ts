/**
 * Types what each web page gets as `initData` when it opens: a plain address for three of them, an
 * object for `sectionVr` and `xhsview`.
 */
export interface Sharing {
  url: string;
  shareData: object;
}

/** The page gets the address of what it shows. */
type ShowsAddress = { gets: { initData: string } };

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/webview/sectionVr': { gets: { initData: { vr: string; sectionName?: string; newKeHouse?: boolean } } };
    '/pages/webview/videoview': ShowsAddress;
    '/pages/webview/webview': ShowsAddress;
    '/pages/webview/wv': ShowsAddress;
    '/pages/webview/xhsview': { gets: { initData: Sharing } };
  }
}
