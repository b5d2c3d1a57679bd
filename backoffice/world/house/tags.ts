import { daysAgo } from '../../frame/dates';
import { collectedBy } from './collections';
import type { House } from './houses';
import type { Staff } from '../staff/staff';

interface HouseTag {
  tag: string;
  /** From the words in it ("own", "collect", "hang", "priceChange", "drop") the app chooses the tags of the quick strip. */
  tagType: string;
  fits: (user: Staff) => (house: House) => boolean;
}

/** A tag that does not depend on the user. */
const plain = (tag: string, tagType: string, fits: (house: House) => unknown): HouseTag => ({
  tag,
  tagType,
  fits: () => (house) => !!fits(house),
});

/** What a list of listings can be narrowed to with one tap. */
export const houseTags: HouseTag[] = [
  { tag: '我的房源', tagType: 'own', fits: (user) => (house) => house.serviceUserId === user.userId },
  {
    tag: '我的收藏',
    tagType: 'collect',
    fits: (user) => {
      const own = collectedBy(user.userId);
      return (house) => own.has(house.houseId);
    },
  },
  {
    tag: '近7日新上',
    tagType: 'hang',
    fits: () => {
      const weekAgo = daysAgo(7);
      return (house) => house.hangTime >= weekAgo;
    },
  },
  plain('近7日降价', 'priceChange', (house) => house.priceCuts),
  plain('有钥匙', 'key', (house) => house.keyStatus === '有'),
  plain('有图片', 'img', (house) => house.houseImg),
  plain('有视频', 'video', (house) => house.videoStatus),
  plain('有VR', 'vr', (house) => house.vrStatus),
  plain('置顶', 'top', (house) => house.top),
  plain('近期带看', 'look', (house) => house.lookCount),
  ...['满五唯一', '近地铁', '学区房', '南北通透', '急售', '拎包入住'].map((point) =>
    plain(point, 'sellPoint', (house) => house.sellPoint?.split(',').includes(point)),
  ),
];
