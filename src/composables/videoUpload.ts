import { onScopeDispose, reactive, ref } from 'vue';
import { $toast, busy, confirm, tell } from '@/app/overlay';
import { CameraRefused, takeVideo, type ChosenVideo } from '@/platform/camera';
import { removeFile, uniqueName } from '@/platform/files';
import { restart } from '@/platform/lifecycle';
import { system } from '@/platform/system';
import { objectUrl, storeObject, type OssCredentials, type OssObject } from '@/utils/aliOss';
import { multipartUpload, type UploadStep } from '@/utils/aliyunMultipartUpload';
import type { ApiReply } from '@/utils/request';
import { offerSettings } from '@/utils/requestPermission';
import { tellStorageFull } from '@/utils/files/uploadFile';
import { deleteSliceData, videoSlice } from '@/utils/videoSlice';
import { holdSaves } from './uploads';

type Keys = Partial<Record<'accessKey' | 'accessKeySecret' | 'securityToken', string>>;

/** Some endpoints send the keys in `data`, others beside `ok`. */
type Authorize = () => Promise<ApiReply<Keys> & Keys>;

export interface VideoToSend extends ChosenVideo {
  credentials: OssCredentials;
  /** The video is uploaded in slices, with a progress sheet. */
  needSlice: boolean;
}

const largest = 2 ** 30;
const largestPost = 50 * 2 ** 20;
const storageFull = 95;
const dir = 'erp/TEMP/video';
/**
 * In ms. A web view opens its file chooser only shortly after a tap. If the credentials take longer, they come while the user is
 * choosing.
 */
const tapLasts = 800;

async function tellPickFailure(failure: Partial<Error> = {}) {
  if (failure instanceof CameraRefused) return offerSettings('相机');
  const { message = '' } = failure;
  if (!message.includes('The album has')) return $toast(message || '读取视频信息失败', { icon: 'warning', duration: 4000 });
  if (await confirm({ title: '提示', content: '出问题啦，是否点击重启恢复？', confirmText: '立即重启', danger: true })) restart();
}

/**
 * How all pages upload a video: `choose` one, then `send` it and get its address. `<f-video-progress :sheet>` shows the `sheet`.
 * The user is told of every failure; leaving the page stops the upload.
 */
export function useVideoUpload(authorize: Authorize) {
  const choosing = ref(false);
  const uploading = ref(false);
  const sheet = reactive({
    shown: false,
    failed: false,
    progress: 0,
    msg: '',
    /** The sheet cannot be closed while the upload runs. */
    close() {
      if (this.failed) this.shown = false;
    },
  });
  holdSaves('video', () => choosing.value || uploading.value);
  const left = new AbortController();
  onScopeDispose(() => left.abort());

  async function freshCredentials(): Promise<OssCredentials> {
    const reply = await authorize();
    const { accessKey, accessKeySecret, securityToken } = { ...reply, ...reply.data };
    if (!reply.ok || !accessKey || !accessKeySecret) throw reply;
    return { accessKeyId: accessKey, accessKeySecret, securityToken };
  }

  function tellRefusal({ code, msg }: Partial<ApiReply>) {
    if (code === storageFull) void tellStorageFull();
    else $toast(msg || '上传失败');
  }

  /** Asks for the right to upload, then for the video. Resolves with nothing if there is no video or if it is too large. */
  async function choose(source: 'album' | 'camera'): Promise<VideoToSend | undefined> {
    if (choosing.value) return undefined;
    choosing.value = true;
    const asked = freshCredentials()
      .catch(tellRefusal)
      .finally(() => (choosing.value = false));
    const mayChoose = await Promise.race([asked, new Promise((resolve) => setTimeout(resolve, tapLasts, true))]);
    if (!mayChoose) return undefined;
    // Android first copies the chosen video, which takes some time.
    const idle = source === 'album' && system.platform === 'android' ? busy('加载中...') : () => {};
    const video = await takeVideo(source)
      .catch((failure) => void tellPickFailure(failure))
      .finally(idle);
    if (!video || left.signal.aborted) return undefined;
    if (video.size > largest) return void tell('文件大小超出1G限制', '上传失败');
    const credentials = await asked;
    if (!credentials) return undefined;
    return { ...video, duration: Math.round(video.duration), credentials, needSlice: video.size > largestPost };
  }

  function report({ progress, msg }: UploadStep) {
    sheet.progress = Math.max(sheet.progress, progress);
    sheet.msg = msg;
  }

  async function sendSlices({ path, credentials }: VideoToSend): Promise<OssObject | undefined> {
    Object.assign(sheet, { shown: true, failed: false, progress: 0, msg: '视频正在初始化...' });
    try {
      const slices = await videoSlice(path).catch((reason) => Promise.reject(reason || '视频分片失败'));
      const stored = await multipartUpload({
        ...credentials,
        slices,
        dir,
        tempFilePath: path,
        onProgress: report,
        renew: freshCredentials,
        signal: left.signal,
      });
      sheet.shown = false;
      await deleteSliceData();
      return stored;
    } catch (reason) {
      Object.assign(sheet, { shown: true, failed: true, msg: String(reason || '上传失败') });
      return undefined;
    }
  }

  async function sendWhole({ path, credentials }: VideoToSend): Promise<OssObject | undefined> {
    const idle = busy('上传中...', { blocks: false });
    return storeObject(credentials, { filePath: path, dir, objectId: uniqueName(), signal: left.signal })
      .catch(() => void (left.signal.aborted || $toast('上传失败', { icon: 'warning' })))
      .finally(idle);
  }

  /** Resolves with the address of the stored video, or with nothing. */
  async function send(video: VideoToSend): Promise<string | undefined> {
    uploading.value = true;
    const stored = await (video.needSlice ? sendSlices(video) : sendWhole(video));
    uploading.value = false;
    void removeFile(video.path);
    if (!stored || left.signal.aborted) return undefined;
    $toast('上传成功', { icon: 'success' });
    return objectUrl(stored);
  }

  return { choosing, uploading, sheet, choose, send };
}

export type VideoUploadSheet = ReturnType<typeof useVideoUpload>['sheet'];
