/*
 * Composes messages from a contract or a lead, and holds a few fixed ones. Nothing is sent or
 * stored here: the caller chooses the receiver and the time.
 */
import type { Contract } from '../contract/contracts';
import { fenOf, moneyIn } from '../contract/money';
import type { Lead } from '../gain/leads';
import type { Sent } from './messages';

/** Messages that carry more than a text and a record; the history and the desk send the same. */

export function commissionNews(contract: Contract): Sent {
  // Both sums are compared in fen and shown in yuan: 1250000 paid of 2000000 due reads "12500元"
  // and "20000元" and asks for a follow-up. If nothing is due, the commission counts as collected.
  const [paid, due] = [fenOf(moneyIn(contract)), fenOf(contract.receivables)];
  return {
    msgType: 701,
    bizId: contract.contractId,
    content: paid < due ? '该合同还有佣金未收，请及时跟进' : '该合同的佣金已收齐，请核对',
    data: { contractNo: contract.contractNo, paidIncome: `${paid / 100}元`, expectIncome: `${due / 100}元` },
  };
}

/**
 * The area has no unit here: `entrustment` adds it, while `valuation` passes the bare number on.
 */
const home = { section: '潮汐公馆', area: '89', room: '3室2厅', towards: '南', floor: '8/18', decoration: '精装' };

export const entrustment = ({ id, tel }: Lead): Sent => ({
  msgType: 1102,
  bizId: id,
  content: '有业主委托你卖房',
  data: { bizType: 'wantSell', address: home.section, price: '360万', area: `${home.area}㎡`, tel },
});

export function valuation({ id, nickName }: Lead): Sent {
  const title = `${nickName}申请了房产估价`;
  return { msgType: 1108, bizId: id, content: title, data: { ...home, title } };
}

/**
 * No record stands behind this message, so it has no `bizId`. The object is shared; copy it to add
 * a time.
 */
export const marketNews: Sent = {
  msgType: 304,
  title: '本周市场',
  content: '二手房成交回暖，点击查看本周市场简报',
  data: { linkUrl: '/files/marketNews.html' },
};

export const clockReminder: Sent = {
  msgType: 1401,
  content: '快到上班时间了，别忘了打卡',
  data: { originId: 'gh_demo0attend', pagePath: '/pages/instructions/instructions?token=old&from=message' },
};

export const sealInvitation: Sent = {
  msgType: 1802,
  title: '电子签约邀请添加公章',
  content: '邀请你添加公司公章',
  data: { content: '公司邀请你认证并添加公章，点击前往认证', url: '/files/portal.html' },
};
