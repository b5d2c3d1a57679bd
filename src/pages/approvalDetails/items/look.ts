/*
 * Lays out house viewings, either those with a customer or those made by staff alone, and
 * `anyLook` picks between the two by the business. Both describe a viewing through `told`, which
 * takes its remark, time and companion.
 */
import { businesses } from '@/services/audit/businesses';
import type { ApprovalRecord } from '@/services/audit/record';
import { homeOf } from '@/services/look/record';
import { having } from '@/utils/lists';
import { card, grey, houseCard, labelled, lines, none, part, pictures, present, video, type Item } from './blocks';

const square = 'h_120,w_120';

type Told = { content?: string; lookDate?: string; lookTime?: string; accompanyUserName?: string };

const told = ({ content, lookDate = '', lookTime = '', accompanyUserName }: Told) =>
  lines(labelled('带看备注：', content, '无'), grey(`${lookDate} ${lookTime}带看`), accompanyUserName && grey(`${accompanyUserName}陪看`));

function withCustomer({ cust, lookHouses = [], lookFiles = [], lookConfirm, lookRating }: ApprovalRecord) {
  // `Number` lets a type match whether it comes as 2 or as "2". Type 1 is used for pictures, type
  // 2 for videos.
  const urls = (type: number) =>
    having(lookFiles, 'url')
      .filter((file) => Number(file.type) === type)
      .map(({ url }) => url);
  // Each video is a block of its own, and the pictures share one after them. `pictures` gives
  // undefined for an empty list, which `present` drops, so `files` is empty exactly when there is
  // nothing to show. `map` also passes an index, so `video` must not gain a second parameter
  // unnoticed.
  const files = present([...urls(2).map(video), pictures(urls(1), square)]);
  // Each house adds its card and then its notes, so the two stay together. Confirmation and rating
  // appear only if the record has them.
  return present([
    part(undefined, card('cust', cust)),
    part('带看房源', ...lookHouses.flatMap((shown) => [card(shown.houseBizType === 1 ? 'newHouse' : 'house', homeOf(shown)), told(shown)])),
    part('附件', ...(files.length ? files : [none('暂无带看附件')])),
    lookConfirm &&
      part(
        '带看确认',
        lines(
          [grey('客户确认\u3000'), { text: '已确认', icon: 'icondone' }],
          labelled('确认时间：', lookConfirm.createTime),
          labelled('手机型号：', lookConfirm.phone),
          labelled('IP地址：', lookConfirm.ip),
          labelled('网络：', lookConfirm.network),
        ),
      ),
    lookRating && part(undefined, lines({ text: '客户评价', style: 'lead', stars: lookRating.rating }, lookRating.content)),
  ]);
}

export const anyLook: Item = (record, business) => {
  if (business !== businesses.lookAlone) return withCustomer(record);
  const look = record.houseLookAlone ?? {};
  // The single address is wrapped in a list because `pictures` would split a bare string at its
  // commas.
  return [houseCard(record), part(undefined, told(look), pictures(present([look.lookImg]), square))];
};
