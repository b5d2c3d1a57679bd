import { hosts } from './config';

/** Whether the company's own file host keeps the file, under either of its names. */
export const isOwnFile = (url: string) => [hosts.file, hosts.shortFile].some((host) => url.startsWith(host));

/** The file host processes a picture on the way: `processed(url, 'image/resize,w_240')`. */
export const processed = (url: string, steps: string) => (url.includes('x-oss-process') ? url : `${url}?x-oss-process=${steps}`);

/** The small crop that lists show; pictures of outside sources are taken as they are. */
export const listCrop = (url: string) => (isOwnFile(url) || url.includes('tarnwick') ? processed(url, 'image/resize,m_fill,h_160,w_240') : url);
