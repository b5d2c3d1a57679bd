import { fileOf, pathOf, type FilePath } from './files';

/** A copy of a HEIC picture as JPEG, which every phone can show; fails when the picture cannot be read. */
export async function jpegOf(path: FilePath): Promise<FilePath> {
  const { heicTo } = await import('heic-to');
  const jpeg = await heicTo({ blob: await fileOf(path), type: 'image/jpeg', quality: 0.9 });
  return pathOf(jpeg, `format_${Date.now()}.jpg`);
}
