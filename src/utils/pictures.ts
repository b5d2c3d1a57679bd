import { hosts } from './config';

/** Stored addresses name the file host with "http" or with "https", whichever the app uses. */
const nameOf = (host: string) => `${host.replace(/^https?:\/\//, '')}/`;
const longName = nameOf(hosts.file);
const shortName = nameOf(hosts.shortFile);

/** Where on the company's own file host the file lies, under either of the host's names; nothing when it lies elsewhere. */
export const ownPath = (url: string) => [longName, shortName].map((name) => url.split(name)[1]).find(Boolean);

export const isOwnFile = (url: string) => !!ownPath(url);

/** The same file under the host's short name. */
export const onShortHost = (url: string) => url.replace(longName, shortName);

/** The file host processes a picture on the way: `processed(url, 'image/resize,w_240')`. A record without a picture has no address. */
export const processed = (url: string | undefined, steps: string) =>
  !url || url.includes('x-oss-process') ? (url ?? '') : `${url}?x-oss-process=${steps}`;

/** The small crop that lists show; pictures of outside sources are taken as they are. */
export const listCrop = (url: string) =>
  isOwnFile(url) || url.includes('tarnwick') ? processed(url, 'image/resize,m_fill,h_160,w_240') : url;

const screenSize = 'resize,h_1080,w_1920';

/** What the full-screen view asks for: no more than a screen can show. */
export function fullSize(url: string) {
  if (!isOwnFile(url)) return url;
  return url.includes('?x-oss-process=image') ? `${url}/${screenSize}` : `${url}?x-oss-process=image/${screenSize}`;
}

/** A film's first frame as a picture, made by the file host. */
export const firstFrame = (url: string) => processed(url, 'video/snapshot,t_0,f_jpg,m_fast');
