import type { Staff } from '../staff/staff';

/** A page of the company's portal; it tells who shared it. */
export const portalPage = ({ corpId, userId }: Staff, path: string, query: Record<string, string | number> = {}) =>
  `https://portal.example${path}?${Object.entries({ cid: corpId, ...query, shareUserId: userId })
    .map(([key, value]) => `${key}=${value}`)
    .join('&')}`;

/** The QR code of an address, as a picture on the file host. */
export const codePicture = (address: string) => `/files/link/${Buffer.from(address).toString('base64url')}.png`;

/** WeChat's short link to a page of the mini program. */
export const shortLink = (kind: string, id: number) => `#小程序://好房优选/${Buffer.from(`${kind}${id}`).toString('base64url')}`;

/** Replaces the link that opens the mini program from a web page. */
export const jumpLink = (host?: string) => `http://${host}/api/xcxJump.html`;
