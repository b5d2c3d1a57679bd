import type { BizType } from '@/services/houseList';
import { storage } from '@/utils/storage';
import type { HouseValues } from './fields';
import type { Context } from './kinds';
import { createOrderBy } from './orders';

type Kept = Pick<HouseValues, 'order' | 'zones'>;

const keysOf = (bizType: BizType) => ({ order: `orderBy-${bizType}`, zones: `positionIn-${bizType}` });

/** The order and the places stay on the phone after the app is closed, separately for sale and rent. */
export function keepValues(bizType: BizType, { order, zones }: Kept) {
  const keys = keysOf(bizType);
  storage.setStorageSync(keys.order, order);
  storage.setStorageSync(keys.zones, zones);
}

export function keptValues({ bizType, uses, enableHousePoint }: Context): Partial<Kept> {
  const keys = keysOf(bizType);
  const order = storage.getStorageSync<Kept['order']>(keys.order);
  const zones = storage.getStorageSync<Kept['zones']>(keys.zones);
  const offered = createOrderBy(uses, bizType, enableHousePoint);
  return {
    ...(Array.isArray(order) && offered.some(({ value }) => value === order[0]) && { order }),
    ...(Array.isArray(zones) && { zones }),
  };
}
