/*
 * Lays out approvals that concern a listing's pictures and videos. editImgVideo shows what was
 * submitted, and houseCorrect sets old material beside new, with the people and the reason. Both
 * start with the house card and fill every gap with a "none" block, so a missing picture group
 * still has its titled place.
 */
import { open } from '@/app/stack';
import { businesses } from '@/services/audit/businesses';
import type { ApprovalRecord } from '@/services/audit/record';
import { having } from '@/utils/lists';
import { houseCard, labelled, lines, none, part, pictures, video, wide, type Block, type Item } from './blocks';

/**
 * Title, key of the new pictures, key of the old ones. The order matters: editImgVideo reads just
 * the first two, and houseCorrect unpacks them as title, after, before.
 */
const groups = [
  ['室内图', 'indoorImg', 'oldIndoorImg'],
  ['户型图', 'houseTypeImg', 'oldHouseTypeImg'],
  ['室外图', 'outdoorImg', 'oldOutdoorImg'],
] as const;

const panorama = (vrUrl: string): Block => ({
  kind: 'pictures',
  pictures: [{ url: '/static/default/default-vr-item.png' }],
  tap: () => open('/pages/webview/webview', {}, { send: { initData: vrUrl } }),
});

export const editImgVideo: Item = (record, business) => {
  const { videoUrl, imgList, vrUrl } = record;
  if (business === businesses.video) return [houseCard(record), part('视频', video(videoUrl) ?? none('无'))];
  return [
    houseCard(record),
    ...groups.map(([title, group]) => part(title, pictures(having(imgList?.[group], 'url'), wide) ?? none('无'))),
    part('全景房源', vrUrl ? panorama(vrUrl) : none('无')),
  ];
};

const compared = (what: string, before?: Block, after?: Block) =>
  part(undefined, {
    kind: 'beside',
    sides: [part(`原${what}`, before ?? none('暂无')), part(`新${what}`, after ?? none('暂无'))],
  });

export function houseCorrect(record: ApprovalRecord) {
  const basis = (what: string, before?: string, after?: string) =>
    part(undefined, lines(labelled(`原${what}人：`, before), labelled(`新${what}人：`, after), labelled('原因：', record.reason)));

  // Number() lets the code arrive as 1 or '1'. 1 compares pictures and 2 compares videos; another
  // value, or none (NaN), leaves the house card alone.
  if (Number(record.correctType) === 1)
    return [
      houseCard(record),
      basis('图片', record.oldImgUserName, record.newImgUserName),
      ...groups.map(([title, after, before]) => compared(title, pictures(record[before]), pictures(record[after]))),
    ];
  if (Number(record.correctType) !== 2) return [houseCard(record)];
  return [
    houseCard(record),
    basis('视频', record.oldVideoUserName, record.newVideoUserName),
    compared('视频', video(record.oldVideoUrl), video(record.videoUrl)),
  ];
}
