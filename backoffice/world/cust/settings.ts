import { switchesOf } from '../corp/configs';
import { districts, homeCity } from '../estate/places';
import type { Field } from '../house/fields';
import type { Cust } from './custs';

export const custSources = ['网络', '上门', '转介绍', '老客户', '洗客', '电话', '社区驻守'];
export const custLevels = ['A类', 'B类', 'C类'];

/** The company's tags and purposes for those who buy and those who rent. */
export const custWords = {
  buy: { tags: ['首套', '置换', '学区', '全款', '急'], reasons: ['刚需自住', '改善', '投资', '子女上学', '自用经营'] },
  findRent: { tags: ['整租', '近公司', '可养宠物', '急'], reasons: ['自住', '陪读', '公司宿舍', '自用经营'] },
};

const labels = {
  tel: '电话',
  level: '等级',
  source: '来源',
  remark: '备注',
  tags: '标签',
  custType: '类型',
  district: '区域',
  zone: '商圈',
  section: '小区',
  roomRange: '户型',
  price: '价格',
  area: '面积',
  floor: '楼层',
  decoration: '装修',
  reason: '目的',
};
const required = new Set(['tel', 'level', 'source']);

/** The company's configuration of a customer's fields. */
export function custFieldMap(bizType: Cust['bizType']) {
  const { tags, reasons } = custWords[bizType];
  const options: Record<string, string[]> = { level: custLevels, source: custSources, tags, reason: reasons };
  return Object.fromEntries(
    Object.entries(labels).map(([field, fieldName]) => [
      field,
      { field, fieldName, enabled: true, required: required.has(field), optionList: options[field] ?? null },
    ]),
  ) as Record<keyof typeof labels, Field>;
}

/** The fields that the company has added to its customers. */
export const custCustomFieldMap = {
  custom12: { id: 12, field: 'custom12', fieldName: '方便看房', enabled: true, required: false },
  custom11: { id: 11, field: 'custom11', fieldName: '职业', enabled: true, required: false },
};

/** The open types that the company uses. */
export function custModesOf(corpId: number) {
  const { usePublicCust, usePrivateCust, useRushCust } = switchesOf(corpId);
  return { usePublicCust, usePrivateCust, useRushCust };
}

/** The districts in which customers look. */
export const custDistricts = () => districts.find(({ cityId }) => cityId === homeCity).map(({ districtName }) => districtName);
