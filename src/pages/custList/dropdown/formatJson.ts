/*
 * Describes a saved search to the user. `linesOf` pairs each condition with its text, using the
 * same names and units as the filter menus, and `formatJson` drops the pairs without text and
 * joins the others.
 */
import { openRange } from '@/composables/filter';
import type { CustBizType } from '@/services/cust/record';
import { roomName } from '@/services/cust/texts';
import { daysOf } from '@/utils/periods';
import { rangeText } from '@/utils/rangeText';
import { orderName, priceScales } from './options';
import { createTimeOf, knownPrice, type Saved } from './saved';

const span = ({ begin, end }: Saved['area'] = {}, unit = '') => rangeText(begin, end, unit);
/**
 * An open side stays blank, so a begin alone reads as the date followed by ～. With neither end the
 * text is empty and the line is dropped.
 */
const days = ({ begin, end }: Saved['createTime'] = {}) => (begin || end ? `${begin ?? ''}～${end ?? ''}` : '');

/**
 * The order here is the order of the lines. The first label is the kind of search itself, and the
 * order 1 is left blank, so it gets no line.
 */
const linesOf = (saved: Saved, bizType: CustBizType): [label: string | undefined, text: string | undefined][] => [
  [saved.searchType, saved.searchType && saved.searchStr],
  ['区域', saved.district],
  ['商圈', saved.zone],
  ['小区', saved.section],
  [priceScales[bizType].name, span(knownPrice(saved), saved.price?.unit)],
  ['面积', span(saved.area, 'm²')],
  ['户型', saved.roomRanges?.map(String).map(roomName).join('、')],
  ['状态', saved.status],
  ['范围', [saved.scope?.tempRangeUserType, saved.scope?.scopeName].filter(Boolean).join(' - ')],
  ['标签', saved.tagRanges?.map(({ tag }) => tag).join('、')],
  ['客别', saved.openType],
  ['来源', saved.source?.join('、')],
  ['等级', saved.levelRanges?.join('、')],
  ['录入时间', days(daysOf(createTimeOf(saved) ?? openRange()))],
  ['跟进', days(saved.followTime) || saved.followTime?.value?.[0]],
  ['类型', saved.custType],
  ['楼层', span(saved.floor, '层')],
  ['装修', saved.decoration],
  ['排序', Number(saved.orderBy) === 1 ? '' : orderName(saved.orderBy)],
];

/** A saved search in words, a line for each of its conditions. */
export function formatJson(saved: Saved, bizType: CustBizType) {
  // A saved search of an unexpected shape may make a line throw; the caller then gets 解析异常 instead
  // of an error.
  try {
    return linesOf(saved, bizType)
      .flatMap(([label, text]) => (text ? [`${label}：${text}`] : []))
      .join('<br/>');
  } catch (error) {
    console.warn('搜索条件', error);
    return '解析异常';
  }
}
