import { bench } from './bench';
import { downloadFromBrowser, type FilePath } from './files';
import { native, phoneSystem } from './native';

/** Why the album did not save the file. Code 2: the app may not write there; -100: the file name was refused. */
export interface AlbumRefusal {
  code: number;
  message: string;
}

const refusals: Record<string, number> = { accessDenied: 2, argumentError: -100 };
const albumName = 'Kestrum';

/** Android saves into a named album, which the first picture creates; an iPhone has its one library. */
async function androidAlbum() {
  const { Media } = await import('@capacitor-community/media');
  const find = async () => (await Media.getAlbums()).albums.find(({ name }) => name === albumName)?.identifier;
  const there = await find();
  if (there) return there;
  await Media.createAlbum({ name: albumName });
  return find();
}

async function saveOnPhone(path: FilePath, kind: 'picture' | 'video') {
  const { Media } = await import('@capacitor-community/media');
  const albumIdentifier = phoneSystem() === 'android' ? await androidAlbum() : undefined;
  await (kind === 'video' ? Media.saveVideo({ path, albumIdentifier }) : Media.savePhoto({ path, albumIdentifier }));
}

/** Saves to the phone's photo album; answers with the refusal, or with nothing once it is saved. */
export async function saveToAlbum(path: FilePath, kind: 'picture' | 'video' = 'picture'): Promise<AlbumRefusal | undefined> {
  bench?.record('album', { path, kind });
  if (!native) {
    const refusal = bench?.setting('albumRefusal');
    if (!refusal) downloadFromBrowser(path);
    return refusal;
  }
  try {
    await saveOnPhone(path, kind);
    return undefined;
  } catch (error) {
    const { code = '', message = '' } = error as { code?: string; message?: string };
    return { code: refusals[code] ?? -1, message };
  }
}
