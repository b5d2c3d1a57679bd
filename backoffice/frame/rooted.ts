import { posix } from 'node:path';

/** A path of the file host from its root on. It climbs no higher, also where a backslash separates folders. */
export const rooted = (path: string) => posix.normalize(`/${path.replaceAll('\\', '/')}`);
