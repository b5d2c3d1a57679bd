import { hosts } from './config';

/** Stored addresses of the file host may begin with "http" or "https", so only the rest is compared. */
const nameOf = (host: string) => `${host.replace(/^https?:\/\//, '')}/`;
const longName = nameOf(hosts.file);
const shortName = nameOf(hosts.shortFile);

/** The file's path on the company's own file host, by either of its two names; undefined for other hosts. */
export const ownPath = (url: string) => [longName, shortName].map((name) => url.split(name)[1]).find(Boolean);

export const isOwnFile = (url: string) => !!ownPath(url);

/** The same file under the host's short name. */
export const onShortHost = (url: string) => url.replace(`//${longName}`, `//${shortName}`);

/**
 * Adds steps with which the file host changes a picture: `processed(url, 'image/resize,w_240')`. A record without a picture has no
 * address.
 */
export const processed = (url: string | undefined, steps: string) =>
  !url || url.includes('x-oss-process') ? (url ?? '') : `${url}?x-oss-process=${steps}`;

/** The small picture for lists; pictures from other hosts are not changed. */
export const listCrop = (url: string) =>
  isOwnFile(url) || url.includes('tarnwick') ? processed(url, 'image/resize,m_fill,h_160,w_240') : url;

const screenSize = 'resize,h_1080,w_1920';

/** The picture for the full-screen view, not larger than a screen. */
export function fullSize(url: string) {
  if (!isOwnFile(url)) return url;
  return url.includes('?x-oss-process=image') ? `${url}/${screenSize}` : `${url}?x-oss-process=image/${screenSize}`;
}

/** The first frame of a video as a picture, made by the file host. */
export const firstFrame = (url: string) => processed(url, 'video/snapshot,t_0,f_jpg,m_fast');
