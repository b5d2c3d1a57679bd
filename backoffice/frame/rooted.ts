import { posix } from 'node:path';

/** A path of the file host. ".." cannot lead above its root, not even with backslashes. */
export const rooted = (path: string) => posix.normalize(`/${path.replaceAll('\\', '/')}`);
