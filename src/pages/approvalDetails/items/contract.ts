/*
 * Lays out contracts and the money booked on them for an approver, as parts built from the blocks
 * of `./blocks`. `newContract` shows a contract in full, while the items for receipts, receivables
 * and assignments put their own part first and end with the short form from `contractInfo`.
 * Defaults stand in for missing members of the record, so an empty record still yields its
 * headings, with `-` or a notice such as 暂无备注 where a text is absent. Links and calls are closures
 * that run when their line is tapped.
 */
import { confirm } from '@/app/overlay';
import { open } from '@/app/stack';
import type { Fact } from '@/components/b-facts/fact';
import { call } from '@/services/call/call';
import { incomeTypeName } from '@/services/contract/incomeTypes';
import type { Assign } from '@/services/contract/money';
import type { Contract, Party } from '@/services/contract/record';
import { brokersText, dealText, developerFacts, formatPhone, houseDetail, partyFacts } from '@/services/contract/texts';
import { portrait } from '@/services/staff/person';
import type { Id } from '@/utils/api';
import { having } from '@/utils/lists';
import { withUnit } from '@/utils/withUnit';
import { grey, labelled, lines, none, part, type Block, type Item, type Person, type Piece } from './blocks';

const facts = (facts: Fact[]): Block => ({ kind: 'facts', facts });

/**
 * The part keeps its title when the list is empty and then says 无附件, so an approver can tell that
 * nothing was attached.
 */
function attachments(title: string, files?: { url?: string }[]) {
  const list = having(files, 'url');
  return part(title, list.length ? { kind: 'files', list } : none('无附件'));
}

/**
 * Without a number the result is a plain `-` that can't be tapped, even if `contractId` is known.
 * The type travels along as `contractType`.
 */
const numberLink = ({ contractNo, contractId, type }: Contract, style?: 'lead'): Piece =>
  contractNo ? { text: contractNo, style, tap: () => open('/pages/contractDetails/index', { contractId, contractType: type }) } : '-';

const enteredBy = ({ createUserName, contractDateString }: Contract) => grey(`${createUserName || '-'} · ${contractDateString || '-'}`);

const houseLines = (contract: Contract) =>
  lines(
    { text: contract.houseDetail || '-', style: 'label' },
    grey(houseDetail(contract, contract.houseType)),
    grey(contract.address || '-'),
  );

/**
 * The question shows the number that `call` hands to the callback, which is not necessarily `tel`
 * as given here.
 */
const callPhone = (tel: string) => call(tel, (number) => confirm({ title: '拨打电话', content: formatPhone(number), confirmText: '呼叫' }));

/**
 * `custId` belongs to the contract, not to a party, so with several parties every name opens the
 * same customer. Callers pass it for the buying side alone; without it the names are plain. A fact
 * becomes tappable by a function added behind its label and value, and the phone gets one only if
 * there is a number to call.
 */
function parties(title: string, list: Party[] = [], custId?: Id) {
  const blocks = list.map((party) => {
    const { tel } = party;
    const [name, document, phone] = partyFacts(party);
    const toCust = () => open('/pages/custDetails/index', { custId });
    return facts([custId ? [...name, toCust] : name, document, tel ? [...phone, () => callPhone(tel)] : phone]);
  });
  return part(title, ...(blocks.length ? blocks : [none('暂无相关内容')]));
}

export const newContract: Item = ({ contract = {} }) => {
  const { type, paymode, createTimeString = '', remark } = contract;
  const deal = `${dealText(contract)}成交`;
  // A new-house contract is dated by `createTimeString`, the others by `contractDateString` inside
  // `enteredBy`. With 3月1日 and 3月2日 in these two, a new one reads 于3月1日签约.
  const head =
    type === 'new'
      ? [deal, brokersText(contract), grey(`于${createTimeString}签约`)]
      : [enteredBy(contract), `${deal} · ${paymode || '-'}`];
  // Three cases: `new` has a developer as its seller and no owner list, `rent` names the sides 房东
  // and 租客, and any other type, a missing one included, falls back to 卖方 and 买方.
  return [
    part(undefined, lines(numberLink(contract, 'lead'), ...head)),
    part(undefined, houseLines(contract)),
    type === 'new' ? part('卖方', facts(developerFacts(contract))) : parties(type === 'rent' ? '房东' : '卖方', contract.ownerList),
    parties(type === 'rent' ? '租客' : '买方', contract.custList, contract.custId),
    part('备注', remark ? lines(remark) : none('暂无备注')),
    attachments('合同附件', contract.contractFileList),
  ];
};

/** The contract that money belongs to. */
function contractInfo(contract: Contract = {}) {
  // The number stays a link here, because `labelled` takes a whole piece as its value and not just
  // a text.
  const number = labelled('合同编号：', numberLink(contract));
  if (contract.type === 'new') {
    const deal = `${dealText(contract)}成交 · 于${contract.contractDateString || '-'}签约`;
    return part('合同信息', lines(number, deal, brokersText(contract)), houseLines(contract));
  }
  const figures = [grey('成交金额：'), `${dealText(contract)}\u3000`, grey('面积：'), withUnit(contract.area, '㎡') || '-'];
  return part('合同信息', lines(number, labelled('房源：', contract.houseDetail), figures, enteredBy(contract)));
}

export const receiptsBlock: Item = ({ income = {}, contract }) => {
  const { incomeSrc = '', incomeType, amount = 0, incomeDateString } = income;
  // 房东 and 卖方 get the warning tone, every other source the accent tone, also an empty one. An
  // `amount` of 5000 with the type 佣金 reads 佣金+5000元.
  const receipt: Person = {
    badge: { text: incomeSrc, tone: ['房东', '卖方'].includes(incomeSrc) ? 'warning' : 'accent' },
    name: `${incomeTypeName(incomeType)}+${amount}元`,
    right: incomeDateString,
  };
  return [part('新增实收', { kind: 'people', people: [receipt] }), attachments('附件', income.incomeFileList), contractInfo(contract)];
};

export const receivableBlock: Item = ({ incomeReceivables = [], contract }) => {
  // One block of facts for each receivable; type and source are joined into a single label. An
  // empty list leaves the title 应收管理 with nothing below it.
  const rows = incomeReceivables.map(({ incomeType, incomeSrc = '', amount = 0, remark }) =>
    facts([
      [incomeTypeName(incomeType) + incomeSrc, `¥${amount}`],
      ['备注', remark],
    ]),
  );
  return [part('应收管理', ...rows), contractInfo(contract)];
};

export const assignBlock: Item = ({ assign: { contractAssignType, assignsByIncomeTypes = [] } = {}, contract }) => {
  // Only 比例 shows the rate; any other way of splitting shows the amount. An assignment with an
  // amount of 90 and no rate therefore reads 0% under 比例 and 90元 under 金额.
  const personOf = ({ avatarUrl, userName = '-', assignType = '-', assignRate, assignAmount }: Assign): Person => ({
    avatar: portrait(avatarUrl, 50),
    name: `${userName} · ${assignType}`,
    note: assignType === '房源维护人' ? '维护了很久的房源，可以多多奖励' : undefined,
    right: contractAssignType === '比例' ? `${assignRate || 0}%` : `${assignAmount || 0}元`,
  });
  // Each income type adds two blocks, its name and then its people, so `subjects` is empty only
  // when there are no income types at all.
  const subjects = assignsByIncomeTypes.flatMap(({ incomeType, assigns = [] }): Block[] => [
    lines(grey(incomeTypeName(incomeType))),
    { kind: 'people', people: assigns.map(personOf) },
  ]);
  return [part('业绩分配', ...(subjects.length ? subjects : [none('暂无业绩分配')])), contractInfo(contract)];
};
