import { must } from '../../frame/endpoints';
import { profileOf } from '../staff/staff';
import { houses } from './houses';

const privateQuota = 10;

/** Other brokers cannot work on a private listing, so nobody may hold many. */
export function refuseHoarding(userId: number | undefined) {
  const held = houses.find((house) => house.serviceUserId === userId && house.openType === '私盘' && house.status === '有效');
  must(held.length < privateQuota, `${profileOf(userId)?.userName ?? ''}的私盘已达上限${privateQuota}套`, 95);
}
