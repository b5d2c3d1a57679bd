import type { Approval } from './approvals';
import { houseRow } from '../house/rows';
import { houses } from '../house/houses';

/** New listings that wait for somebody's word before colleagues may see them. */
export const seedApprovals = (): Approval[] =>
  houses
    .find(({ status }) => status === '待审核')
    .map((house, index) => ({
      progressId: index + 1,
      corpId: house.corpId,
      bizType: house.bizType === 'sell' ? '60' : '70',
      bizId: house.houseId,
      status: 0,
      applyUserId: house.createUserId!,
      createTime: house.createTime,
      auditData: { house: houseRow(house) },
      apply: () => void houses.update(house.houseId, { status: '有效' }),
    }));
