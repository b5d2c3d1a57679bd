import { table } from '../../frame/table';

/** A published version of the app. */
interface Release {
  id: number;
  version: string;
  /** "resources" replace the app's pages at once; an "installer" is offered to the user. */
  kind: 'resources' | 'installer';
  note: string;
  /** The address of the package. */
  url: string;
}

/** The newest is the last one. */
export const releases = table<Release>('id');

export const newestRelease = () => releases.all().at(-1);
