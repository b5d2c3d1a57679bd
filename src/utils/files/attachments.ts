import { patternImg, patternVideo } from './filePatterns';

export type Attachment = string | { url?: string; fileName?: string };

/** Sorts attachments into videos, pictures and other files, by their addresses or, with `byName`, by their names. */
export function sortAttachments(list: Attachment[], byName = false) {
  const videoList: string[] = [];
  const imageList: string[] = [];
  const otherList: { name: string; ext: string; url: string }[] = [];
  for (const entry of list) {
    const { url, fileName } = typeof entry === 'string' ? { url: entry, fileName: '' } : entry;
    if (!url) continue;
    const name = fileName || url.split('/').at(-1)!;
    const told = byName ? name : url;
    if (patternImg.test(told)) imageList.push(url);
    else if (patternVideo.test(told)) videoList.push(url);
    else otherList.push({ name, ext: name.split('.').at(-1)!, url });
  }
  return { videoList, imageList, otherList };
}
