/*
 * Turns one listing's fields into its row of tags, in a fixed order. Each entry is a tag or an
 * empty value, and the final filter drops the empty ones.
 */
import type { MapHouse, MapInit } from '@/services/houseMap/api';
import { openTypeTags, tag, trustTypeTags } from '@/utils/tags';

const pins = ['', '公司置顶', '区域置顶', '门店置顶', '小组置顶'];

/** The open type is shown only if the company uses more than one. */
function openTypeTag(openType = '', modes: MapInit['openTypeAuth'] = {}) {
  const count = Object.values(modes).filter(Boolean).length;
  // With public and rush mode on, count is 2: a 公盘 listing gets 2 - 2 = 0 and no tag, a 抢盘 one
  // gets 2 - 1 = 1 and its tag.
  const rivals = openType !== '抢盘' && modes.useRushMode ? count - 2 : count - 1;
  return rivals > 0 ? openTypeTags[openType] : undefined;
}

export const tagsOf = (house: MapHouse, { openTypeAuth }: MapInit) =>
  [
    tag(house.groupLook && '团', 'danger'),
    openTypeTag(house.openType, openTypeAuth),
    tag(pins[house.top ?? 0], 'pinned'),
    tag(house.level, 'level'),
    tag(house.keyStatus === '有' && '钥匙', 'key'),
    trustTypeTags[house.trustType ?? ''],
  ].filter((shown) => !!shown);
