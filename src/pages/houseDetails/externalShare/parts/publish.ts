import { $toast } from '@/app/overlay';
import type { FilePath } from '@/platform/files';
import { phoneSystem } from '@/platform/native';
import { plugin } from '@/platform/plugins';
import { downloadFile, saveImageToPhotosAlbum, saveVideoToPhotosAlbum } from '@/utils/overwrite';
import { processed } from '@/utils/pictures';

export type Medium = 'image' | 'video';
export type Target = '抖音' | '快手';

/** The company's mini program, which a post in Douyin can carry. */
interface MiniProgramCard {
  appid: string;
  title: string;
  description: string;
  url: string;
}

/** Downloads media to the phone, one after another; pictures are turned into JPEG. On an iPhone, other apps find them in the album. */
export async function fetchMedia(medium: Medium, urls: string[]) {
  const save = medium === 'image' ? saveImageToPhotosAlbum : saveVideoToPhotosAlbum;
  const files: FilePath[] = [];
  for (const url of urls) {
    const { statusCode, tempFilePath } = await downloadFile({ url: medium === 'image' ? processed(url, 'image/format,jpg') : url });
    if (statusCode !== 200) throw new Error(`下载失败 ${statusCode}`);
    if (phoneSystem() === 'ios') await save(tempFilePath);
    files.push(tempFilePath);
  }
  return files;
}

/** Codes after which no error is shown: closed by the user, or shared. */
const quiet = new Set([1, -1]);
const missing = -1005;

async function toKuaishou(medium: Medium, files: FilePath[]) {
  const kuaishou = plugin('KuaiShou-SdkWX');
  if (!kuaishou) return $toast('未安装快手');
  const request =
    medium === 'video'
      ? {
          transaction: 'SingleVideoPublish',
          mediaFeature: 0,
          mediaObject: { videoAssets: (await kuaishou.getVideoAssets({ files })).assets },
        }
      : { transaction: 'MultiMediaClip', mediaFeature: 1, mediaObject: { imageAssets: (await kuaishou.getImageAssets({ files })).assets } };
  const { errorCode, errorMsg } = await kuaishou.shareMedia(request);
  if (errorCode === missing) $toast('未安装快手');
  else if (!quiet.has(errorCode)) $toast(`分享失败，错误码${errorCode},${errorMsg ?? ''}`);
}

async function toDouyin(medium: Medium, files: FilePath[], microAppInfo?: MiniProgramCard) {
  const douyin = plugin('Html5app-Tiktok');
  const media = medium === 'video' ? { videos: files } : { images: files };
  const answer = await douyin?.share({ ...media, hashtags: ['话题'], state: '002222', ...(microAppInfo && { microAppInfo }) });
  if (!answer || answer.msg === '未安装抖音') $toast('未安装抖音');
}

/** Passes files of the phone to the app that publishes them. */
export const publish: Record<Target, typeof toDouyin> = { 抖音: toDouyin, 快手: toKuaishou };
