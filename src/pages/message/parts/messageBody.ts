import type { Message, MessageData, MessageFact } from '@/services/message/record';

export interface Line {
  label?: string;
  text: string;
  isPrice?: boolean;
}

/** The service's own text may be HTML. The lines are what people have entered, so they are plain text. */
export interface MessageBody {
  html?: string;
  lines: Line[];
}

type Facts = Partial<Record<MessageFact, string>>;

const units: Facts = { assignRate: '%' };
const escapedBreak = '\\n\\r';

function linesOf(data: MessageData, labels: Facts, more: Facts = {}): Line[] {
  return (Object.keys(labels) as MessageFact[]).map((name) => ({
    label: `${labels[name]}：`,
    text: data[name] ? `${data[name]}${more[name] ?? units[name] ?? ''}`.replaceAll(escapedBreak, '\n') : '-',
    isPrice: name === 'price',
  }));
}

const deal = { contractNo: '合同编号', contractDeptName: '签约门店' };
const ownerWants: Partial<Record<string, Facts>> = {
  wantSell: { address: '小区名称', price: '理想价格', area: '产权面积' },
  wantRent: { address: '小区名称', price: '理想价格' },
};
const seekerWant = { address: '理想商圈', rht: '理想户型', price: '理想价格' };
const valuation = {
  section: '小区名',
  area: '面积',
  room: '户型',
  towards: '朝向',
  floor: '楼层',
  decoration: '装修',
  additionalArea: '额外面积',
};
const contract = {
  contractNo: '合同编号',
  incomeSrc: '佣金来源',
  paidIncome: '已收佣金',
  expectIncome: '应收佣金',
  assignRate: '业绩',
  beginTime: '开始时间',
  endTime: '结束时间',
};

/** What some types of message show besides their `content`, or instead of it. */
const bodies: Partial<Record<number, (data: MessageData) => MessageBody>> = {
  901: (data) => ({ lines: linesOf(data, deal) }),
  1102: (data) => ({ lines: linesOf(data, ownerWants[data.bizType ?? ''] ?? seekerWant) }),
  1108: (data) => ({
    html: '',
    lines: [{ text: data.title ?? '' }, { text: '房屋信息：' }, ...linesOf(data, valuation, { area: '平米' })],
  }),
};

export function bodyOf({ content, data = {} }: Message): MessageBody {
  return { html: (content || '-').replaceAll(escapedBreak, '<br/>'), lines: [], ...bodies[data.msgType ?? 0]?.(data) };
}

/** A message about a contract shows only those figures that are set. */
export const contractBodyOf = (message: Message): MessageBody => ({
  ...bodyOf(message),
  lines: linesOf(message.data ?? {}, contract).filter(({ text }) => text !== '-'),
});
