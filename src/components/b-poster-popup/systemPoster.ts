import { urlSafeBase64, watermarkFont } from '@/services/house/watermarkImage';
import { ownPath } from '@/utils/pictures';

interface Printed {
  /** At the top; the company's name once it is certified. */
  heading: string;
  userName?: string;
  userTel?: string;
  /** Picture of the code of the company's portal. */
  portalUrl?: string;
}

/** The address of a system poster on which the file host prints the agent's details and the portal's code. */
export function systemPoster(url: string, { heading, userName, userTel, portalUrl = '' }: Printed) {
  const color = url.includes('poster/B_') ? '000000' : 'FFFFFF';
  const code = ownPath(portalUrl);
  const text = (words: string | undefined, size: number, place: string) =>
    words && `text_${urlSafeBase64(words)},type_${watermarkFont},size_${size},${place},color_${color},shadow_1`;
  const marks = [
    code && `image_${urlSafeBase64(`${code}?x-oss-process=image/resize,P_16`)},t_100,g_se,x_25,y_20`,
    text(heading, 32, 't_100,g_nw,x_25,y_30'),
    text(userName, 24, 'g_sw,x_25,y_66'),
    text(userTel, 24, 'g_sw,x_25,y_38'),
  ];
  return `${url}?x-oss-process=image${marks.map((mark) => (mark ? `/watermark,${mark}` : '')).join('')}`;
}
