/*
 * Builds sample approvals for changes to customers. Each entry of `samples` says which customers
 * suit, what the reviewer sees and what passing writes. `custSamples` goes through the table once
 * for buyers and once for tenants, and draws customers from one shared pool, so none is in two
 * samples. Building a sample changes no customer; that happens in its `apply`.
 */
import { daysAgo } from '../../../frame/dates';
import { custInPublic } from '../../cust/changes';
import { custs, type Cust } from '../../cust/custs';
import { logCust } from '../../cust/logs';
import { custRows } from '../../cust/rows';
import { staff } from '../../staff/staff';
import { dealer, demoBroker, filed } from './sample';

interface Sample {
  /** For a buyer, and for a tenant. */
  codes: [string, string];
  /** Of a batch. */
  count?: number;
  suits: (cust: Cust) => boolean;
  shown?: object;
  /**
   * Written to each customer of the sample when the approval passes.
   */
  fields: Partial<Cust>;
  log: [logType: string, content: string];
}

const validAs = (wanted: Cust['openType']) => (cust: Cust) => cust.status === '有效' && cust.openType === wanted;

/**
 * Shared by the single and the batch sample, which add their own codes and, for the batch, a
 * count.
 */
const toInvalid = (subStatus: string, reason: string): Omit<Sample, 'codes'> => ({
  suits: validAs('公客'),
  shown: { auditCustTurnInvalid: { subStatus, reason } },
  fields: { status: '无效', subStatus },
  log: ['转为无效', `将客源转为无效（${subStatus}）：${reason}`],
});

const samples: Sample[] = [
  {
    codes: ['81', '84'],
    suits: validAs('公客'),
    shown: { openType: { originOpenType: '公客', newOpenType: '私客' } },
    fields: { openType: '私客' },
    log: ['转换客别', '将客源由公客转为私客'],
  },
  {
    codes: ['87', '89'],
    // The other entries ask for valid customers through `validAs`.
    suits: ({ status }) => status === '无效',
    fields: { status: '有效', subStatus: undefined },
    log: ['转为有效', '将客源转为有效'],
  },
  { codes: ['88', '90'], ...toInvalid('外成交', '已通过别家成交') },
  { codes: ['97', '98'], count: 3, ...toInvalid('暂缓', '多次回访，近期都没有打算') },
  {
    codes: ['96', '95'],
    count: 2,
    suits: validAs('抢客'),
    shown: { openType: { newOpenType: '公客' } },
    fields: { openType: '公客', serviceUserId: demoBroker },
    log: ['获取客源', '获取了客源，转为公客'],
  },
];

/** There are two samples of each operation: the one for a buyer waits, the one for a tenant was rejected. */
export function custSamples() {
  // Customers must be older than three days, so that they existed before the approval, which
  // `filed` dates within the last two.
  const take = dealer(custs.find(({ corpId, createTime }) => corpId === 1 && createTime < daysAgo(3)));

  return (['buy', 'findRent'] as const).flatMap((business, side) =>
    samples.flatMap(({ codes, count, suits, shown, fields, log }) => {
      // Without a count one customer is taken. A batch may get fewer than it asks for, and with
      // none the sample is skipped.
      const list = take((cust) => cust.bizType === business && suits(cust), count);
      const [cust] = list;
      if (!cust) return [];
      // A batch is filed by the demo broker, a single change by the broker who serves the
      // customer, if there is one.
      const user = staff.get(count ? demoBroker : (cust.serviceUserId ?? demoBroker))!;
      function apply() {
        // The log entry is written only if the update returned a record.
        for (const { custId } of list) if (custs.update(custId, fields)) logCust(user, custId, ...log);
      }
      const auditData = { ...shown, ...(count ? { custList: custRows(list) } : { cust: custInPublic(cust) }) };
      // A batch has no single record, so its `bizId` is 0.
      return filed({ bizType: codes[side]!, bizId: count ? 0 : cust.custId, auditData, apply }, user.userId, side ? -1 : 0);
    }),
  );
}
