import type { Approval } from './approvals';
import { seedContractApprovals } from '../contract/seedApprovals';
import { seedLookApprovals } from '../look/recording';
import { houseRow } from '../house/rows';
import { houses } from '../house/houses';

/** New listings that wait for somebody's word before colleagues may see them. */
const newListings = (): Omit<Approval, 'progressId'>[] =>
  houses
    .find(({ status }) => status === '待审核')
    .map((house) => ({
      corpId: house.corpId,
      bizType: house.bizType === 'sell' ? '60' : '70',
      bizId: house.houseId,
      status: 0,
      applyUserId: house.createUserId!,
      createTime: house.createTime,
      auditData: { house: houseRow(house) },
      apply: () => void houses.update(house.houseId, { status: '有效' }),
    }));

export const seedApprovals = (): Approval[] =>
  [...newListings(), ...seedContractApprovals(), ...seedLookApprovals()].map((filed, index) => ({ ...filed, progressId: index + 1 }));
