import { table } from '../../frame/table';
import { houses } from './houses';

/** A listing that brokers of other companies may sell for a reward. */
interface JointSale {
  houseId: number;
  /** 1 while it runs. */
  status: 0 | 1;
  incomePercent?: number;
  incomeCash?: number;
  /** 1 when a smart door lock is bound. */
  mlsLock?: 0 | 1;
  /** Pictures of the way to the property, joined by ",". */
  imgs?: string;
  serviceUserId?: number;
  openDate?: string;
  remark?: string;
}

export const jointSales = table<JointSale>('houseId', () =>
  houses
    .find(({ houseId, bizType, status, seal }) => bizType === 'sell' && status === '有效' && !seal && houseId % 7 === 1)
    .map(({ houseId, serviceUserId, hangTime }) => ({
      houseId,
      status: 1,
      incomePercent: 1 + (houseId % 2) / 2,
      incomeCash: houseId % 3 ? undefined : 5000,
      mlsLock: houseId % 2 ? 1 : 0,
      imgs: `/files/photo/facade/${houseId}.jpg,/files/photo/garden/${houseId}.jpg`,
      serviceUserId,
      openDate: hangTime.slice(0, 10),
      remark: '带看前请提前一小时联系负责人，进门请穿鞋套。',
    })),
);
