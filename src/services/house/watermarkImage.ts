import { useGlobal } from '@/modules/global';
import { isOwnFile } from '@/utils/pictures';

const gravities: Record<string, string> = { 左上角: 'nw', 右上角: 'ne', 居中: 'center', 左下角: 'sw', 右下角: 'se' };

/** The font wqy-microhei, in the format of the file host. */
export const watermarkFont = 'd3F5LW1pY3JvaGVp';

/** The format that the file host needs for texts and addresses in the steps of a picture. */
export function urlSafeBase64(text: string) {
  const bytes = String.fromCharCode(...new TextEncoder().encode(text));
  return btoa(bytes).replaceAll('+', '-').replaceAll('/', '_');
}

/** The address of the same picture with the company's watermark, which the file host adds. */
export function watermarkImage(url: string) {
  const info = useGlobal().setting.watermarkInfo;
  if (!info?.vipWatermark || !isOwnFile(url)) return url;
  const size = Number(info.watermarkSize) || 30;
  const place = `t_${info.watermarkTransparent || 30},g_${gravities[info.watermarkPosition || '居中'] ?? 'center'}`;
  const mark = info.isPic
    ? `image_${urlSafeBase64(`${info.vipWatermark}?x-oss-process=image/resize,P_${size}`)},${place}`
    : `text_${urlSafeBase64(info.vipWatermark)},type_${watermarkFont},size_${size + 10},${place},color_FFFFFF,shadow_1`;
  return `${url}?x-oss-process=image/auto-orient,1/watermark,${mark}`;
}
