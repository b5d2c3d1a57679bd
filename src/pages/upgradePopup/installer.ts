/*
 * Moves one package through three states that the caller can watch: `offered` until a download
 * starts, `downloading` while `progress` fills, and `downloaded` once its path is kept in `file`.
 * `installPackage` uses that kept path, so the installer can be opened again without another
 * download.
 */
import { reactive, ref } from 'vue';
import { $toast, tell } from '@/app/overlay';
import { openInstaller, type FilePath } from '@/platform/files';
import { download } from '@/platform/http';
import { openInBrowser } from '@/platform/launch';

/** In ms. An installer is large, and the network may be slow. */
const patience = 30 * 60_000;

/** Downloads the Android installer of the app and opens it. */
export function useInstaller(url: string) {
  const state = ref<'offered' | 'downloading' | 'downloaded'>('offered');
  const progress = reactive({ progress: 0, bytes: 0, total: 0 });
  let file: FilePath = '';

  async function downloadPackage() {
    state.value = 'downloading';
    try {
      const onProgress = (moved: typeof progress) => void Object.assign(progress, moved);
      const { statusCode, tempFilePath } = await download({ url, timeout: patience, onProgress }).response;
      if (statusCode !== 200) return void openInBrowser(url);
      file = tempFilePath;
      state.value = 'downloaded';
      await installPackage();
    } catch (error) {
      console.warn('安装包下载失败', error);
      $toast('下载失败，请重试');
    } finally {
      // This also runs after the early return for a status such as 404, so the download is offered
      // again; a finished one stays `downloaded`.
      if (state.value === 'downloading') state.value = 'offered';
    }
  }

  async function installPackage() {
    if (!(await openInstaller(file))) await tell('无法打开安装包', '更新失败，APK文件不存在，请重新下载');
  }

  return { state, progress, downloadPackage, installPackage };
}
