import { pictureNames } from '@/services/house/pictureNames';
import type { House, HouseAuth, PinState } from '@/services/house/record';
import { openTypeTags, tag, trustTypeTags, type Tag } from '@/utils/tags';

const states: Record<string, string | undefined> = { 无效: 'invalid', 待审核: 'audit', 暂存: 'tempSave' };

function pictureName({ status = '', subStatus, houseType, bizType }: House, sealed: boolean) {
  if (sealed) return 'seal';
  if (status === '有效' || status === '抢占中') return pictureNames[houseType] && `${pictureNames[houseType]}_${bizType}`;
  return status === '无效' && subStatus === '内成交' ? 'invalid_inside' : states[status];
}

/** The picture for a listing's use and business, or for the reason why it isn't offered. */
export function housePicture(house: House, sealed: boolean) {
  const name = pictureName(house, sealed);
  return name && `/static/default/default-house-${name}.png`;
}

/** The word on the picture of a listing that isn't offered. */
export function stateWord({ status = '', subStatus }: House, sealed: boolean) {
  if (sealed) return '封盘';
  return status === '无效' && subStatus === '内成交' ? subStatus : states[status] && status;
}

/** The tags beside the name of a listing, in their order. */
export function headerTags(house: House, auth: HouseAuth, { setTopLevel = 0 }: PinState = {}): Tag[] {
  return [
    tag(!!house.housePoint && `${house.housePoint}分`, 'score'),
    !auth.singleType && house.status === '有效' && openTypeTags[house.openType ?? ''],
    tag(setTopLevel >= 1 && '置顶', 'pinned'),
    tag(!!auth.enableHouseLevel && house.level, 'level'),
    tag(house.keyStatus === '有' && '钥匙', 'key'),
    !!auth.showType && trustTypeTags[house.trustType ?? ''],
  ].filter((shown) => !!shown);
}
