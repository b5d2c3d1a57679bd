import { open } from './stack';

/** Plays a video full screen, on a page of its own. */
export const playVideo = (address: string) => open('/pages/webview/videoview', {}, { send: { initData: address } });
