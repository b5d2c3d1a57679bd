import { table } from '../../frame/table';
import type { Keyword, Subject } from './subjects';

/** A text to share, with marks such as "${小区}". */
interface TextTemplate {
  id: number;
  /** Absent for the system's own. */
  userId?: number;
  /** "sell", "rent" or "new"; "sold" or "rented" for a deal. */
  bizType: string;
  content: string;
}

const contact = '\n☎ ${经纪人} ${电话}';
const system = {
  sell: [
    '【好房出售】${小区} ${户型} ${面积}\n总价${价格}，${卖点}',
    '在${区域}安个家。${小区}这套${户型}，${面积}只要${价格}，欢迎约看。',
    '业主诚心出售！\n小区：${小区}\n户型：${户型}\n面积：${面积}\n售价：${价格}',
  ],
  rent: ['【好房出租】${小区} ${户型} ${面积}\n租金${价格}，${卖点}', '房子是租的，生活不是。${区域}${小区}，${户型}，${价格}，等你来看。'],
  new: ['【新盘推荐】${小区}｜${区域}\n建面${面积}，均价${单价}，${卖点}', '${小区}正在热销，${户型}可选，总价${价格}，专车接送看房。'],
  sold: ['喜报！${小区} ${户型} ${面积}顺利成交，感谢信任。买房卖房，随时找我。'],
  rented: ['喜报！${小区} ${户型}顺利出租，感谢信任。租房找房，随时找我。'],
};

export const textTemplates = table<TextTemplate>('id', () =>
  Object.entries(system)
    .flatMap(([bizType, texts]) => texts.map((text) => ({ bizType, content: text + contact })))
    .map((template, index) => ({ id: index + 1, ...template })),
);

/** Unknown marks stay as they are. */
export const filled = (content: string, { facts }: Subject) =>
  content.replace(/\$\{(.*?)\}/g, (mark, keyword: Keyword) => (Object.hasOwn(facts, keyword) ? facts[keyword] : mark));
