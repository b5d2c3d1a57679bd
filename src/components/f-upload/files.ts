import { onScopeDispose, ref, watch, type Ref } from 'vue';
import { $toast, busy } from '@/app/overlay';
import { useGlobal } from '@/modules/global';
import { removeFile, showFile, type FilePath } from '@/platform/files';
import type { ChosenFile } from '@/platform/picker';
import { isStorageFull, tellStorageFull, uploadFile, type FileUpload, type StoredFile, type UploadFailure } from '@/utils/files/uploadFile';
import { holdSaves } from '@/composables/uploads';

export interface GridFile {
  /** The address of the stored file. Before it is stored, the address by which the phone shows it. */
  url: string;
  fileName?: string;
  /** "video", or the extension of a file that is no picture. */
  ext?: string;
}

/** A file that is not stored yet. */
export interface PendingFile extends GridFile, ChosenFile {
  /** 0 to 100. */
  progress: number;
  /** The upload failed and waits for another try. */
  error: boolean;
}

export const isPicture = ({ ext }: GridFile) => !ext || ext === 'img';

interface Sending {
  /** Whether the grid shows its files. If not, the user sees an indicator. */
  isSeen: () => boolean;
  target: () => FileUpload;
  /** Makes a file ready to be sent. */
  prepare: (file: ChosenFile) => Promise<FilePath>;
  stored: (reply: StoredFile) => void;
  failed: (failure: Partial<UploadFailure>) => void;
  /** All files have been sent. */
  ended: () => void;
}

/**
 * The files of one grid: first `stored`, in the order in which they were stored, then `pending`. They are sent one after the
 * other, so that they keep the order in which the user chose them.
 */
export function useGridFiles(stored: Ref<GridFile[]>, sending: Sending) {
  const pending = ref<PendingFile[]>([]);
  /** The phone's copy of each sent file, by its new address, so that it need not be downloaded to be shown. */
  const sent = new Map<string, FilePath>();
  /** The phone's copies of the chosen files, and smaller versions of them. They are deleted with the grid. */
  const copies: FilePath[] = [];
  let running = false;
  let left = false;
  let idle = () => {};

  const global = useGlobal();
  const uploads = () => pending.value.filter(({ error }) => !error).length;
  const count = (now: number, before: number) => global.updateImageUploading(global.imageUploading + now - before);
  holdSaves('picture', () => uploads() > 0);
  holdSaves('failed', () => pending.value.some(({ error }) => error));
  watch(uploads, count, { flush: 'sync' });
  onScopeDispose(() => {
    left = true;
    idle();
    count(0, uploads());
    copies.forEach(removeFile);
  });

  /** An error before the upload is no `UploadFailure`, and may be undefined. */
  function fail(file: PendingFile, failure: Partial<UploadFailure> = {}) {
    file.error = true;
    if (isStorageFull(failure)) {
      pending.value.forEach((other) => (other.error = true));
      void tellStorageFull();
    } else $toast(failure.msg || '上传失败');
    sending.failed(failure);
  }

  async function send(file: PendingFile) {
    const isWanted = () => !left && pending.value.includes(file);
    try {
      const path = await sending.prepare(file);
      if (path !== file.path) copies.push(path);
      const reply = await uploadFile(path, sending.target(), (percent) => (file.progress = percent));
      if (!isWanted()) return;
      sent.set(reply.imgUrl, path);
      pending.value = pending.value.filter((other) => other !== file);
      stored.value = [...stored.value, { url: reply.imgUrl, fileName: reply.fileName, ext: file.ext }];
      sending.stored(reply);
    } catch (failure) {
      if (isWanted()) fail(file, failure as UploadFailure | undefined);
    }
  }

  async function run() {
    if (running) return;
    running = true;
    if (!sending.isSeen()) idle = busy('上传中...');
    const nextFile = () => pending.value.find(({ error }) => !error);
    let next = nextFile();
    while (next && !left) {
      await send(next);
      next = nextFile();
    }
    running = false;
    idle();
    if (!left) sending.ended();
  }

  return {
    pending,
    addressOf: ({ url }: GridFile) => showFile(sent.get(url) ?? url),
    add(files: ChosenFile[]) {
      copies.push(...files.map(({ path }) => path));
      pending.value.push(...files.map((file) => ({ ...file, url: showFile(file.path), progress: 0, error: false })));
      void run();
    },
    retry(file: PendingFile) {
      Object.assign(file, { progress: 0, error: false });
      void run();
    },
  };
}
