/*
 * Checks the fields of a customer's form: a rule returns a message for a bad value and undefined
 * for a good one. `rules` builds the record of rules per field from small closures over `host`,
 * and one of them asks the server. Patterns and messages of the ranges come from the `ranges`
 * table, so a new range needs an entry there and one in the returned record.
 */
import { atMost, type SlowRule } from '@/composables/form';
import type { Id } from '@/utils/api';
import { isEmpty } from '@/utils/emptiness';
import { regTable } from '@/utils/regTable';
import { custEditApi, type CustFormAuth } from './editApi';
import type { CustFields } from './record';

/** The page that holds a customer's form; the rules read it whenever they run. */
interface RulesHost extends Pick<CustFields, 'fieldMap'> {
  form: { custId?: Id };
  bizType?: string;
  auth?: CustFormAuth;
}

type CustRule = SlowRule<unknown>;

const { numberReg, numberReg2 } = regTable;

const ranges = {
  price: { pattern: numberReg, low: '请输入正确的最低价', high: '请输入正确的最高价', order: '最低价不能大于最高价', none: '请输入价格' },
  area: {
    pattern: numberReg,
    low: '请输入正确的最低面积',
    high: '请输入正确的最高面积',
    order: '最低面积不能大于最高面积',
    none: '请输入面积',
  },
  floor: {
    pattern: numberReg2,
    low: '楼层必须为整数',
    high: '请输入正确的最高楼层',
    order: '最低楼层不能大于最高楼层',
    none: '请输入楼层',
  },
};

/** The rules of a customer's fields, for `f-form`. A range is a pair of its low and its high end. */
export function rules(host: RulesHost): Record<string, CustRule[]> {
  const withinPrivateLimit: CustRule = async (openType) => {
    if (openType !== '私客') return undefined;
    const { custId } = host.form;
    try {
      // With a `custId` the limit is checked for that customer, without one for the user and the
      // `bizType`.
      const { ok, msg } = await (custId
        ? custEditApi.checkMaxPrivateByCust({ custId })
        : custEditApi.checkMaxPrivateOfUser({ bizType: host.bizType }));
      return ok ? undefined : msg || '私客数量已达上限';
    } catch (error) {
      console.warn('私客上限', error);
      // A failed request gives a message too, so a private customer whose limit could not be
      // checked does not pass.
      return '网络异常';
    }
  };

  // The message needs the right, a required field and an empty value together; while `auth` or
  // `fieldMap` is missing, the rule lets everything through.
  const chosen =
    (field: 'level' | 'source', right: keyof CustFormAuth, message: string): CustRule =>
    (value) =>
      host.auth?.[right] && host.fieldMap?.[field]?.required && isEmpty(value) ? message : undefined;

  const range =
    (field: keyof typeof ranges): CustRule =>
    (value) => {
      const { pattern, ...messages } = ranges[field];
      // A missing pair or end becomes an empty string, while 0 becomes "0" and counts as filled
      // in.
      const [low = '', high = ''] = ((value ?? []) as unknown[]).map((end) => String(end ?? ''));
      if (low && !pattern.test(low)) return messages.low;
      if (high && !pattern.test(high)) return messages.high;
      // Compared as numbers, because as text "90" would stand above "100".
      if (low && high && Number(low) > Number(high)) return messages.order;
      // One valid end is enough for a required range; `none` is returned when both are empty.
      return !low && !high && host.fieldMap?.[field]?.required ? messages.none : undefined;
    };

  return {
    openType: [(value) => (isEmpty(value) ? '请选择客别' : undefined), withinPrivateLimit],
    level: [chosen('level', 'editCustLevel', '请选择等级')],
    source: [chosen('source', 'editCustSource', '请选择来源')],
    remark: [atMost(4000, '备注不能超过4000个字符')],
    price: [range('price')],
    area: [range('area')],
    floor: [range('floor')],
  };
}
