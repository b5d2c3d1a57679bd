import { lately } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import type { Cust } from './custs';
import { sections, type Section } from '../estate/sections';
import { roleOf, staff } from '../staff/staff';

const surnames = '周 吴 郑 冯 蒋 韩 杨 朱 许 吕 施 张 孔 曹 金 魏 陶 戚 谢 邹'.split(' ');
const givenNames = '以安 慕白 书瑶 子墨 静姝 浩然 雨桐 嘉懿 思远 欣怡 明轩 若溪 承泽 婉清 景澄 诗涵 立言 可心 云帆 知夏'.split(' ');

/** A gentleman, a lady and somebody by their full name of every family. */
const names = surnames.flatMap((surname, index) => [`${surname}先生`, `${surname}女士`, surname + givenNames[index]]);

const rooms = ['一室', '两室', '三室', '四室'];

const round = (value: number, step: number) => Math.round(value / step) * step;

/** What they want is what such a home costs where they look. */
function wishOf(luck: Chance, bizType: Cust['bizType'], { district, zone, sectionName, avgPrice }: Section) {
  const room = luck.int(1, 4);
  const area = 30 + 25 * room;
  const [price, step, priceUnit] = bizType === 'buy' ? [(avgPrice * area) / 10_000, 10, '万'] : [(avgPrice * area) / 650, 100, '元/月'];
  const [priceBegin, priceEnd] = [round(price * 0.85, step), round(price * 1.15, step)];
  const wants = luck.pick(['近地铁', '南北通透', '采光好', '小区安静', '有电梯', '可拎包入住']);
  return {
    ...{ district, zone, priceUnit, priceEnd },
    section: luck.odds(40) ? sectionName : '',
    roomRange: luck.odds(30) ? `${room},${room + 1}` : String(room),
    priceBegin: luck.odds(75) ? priceBegin : undefined,
    areaBegin: area - 10,
    areaEnd: luck.odds(70) ? area + 30 : undefined,
    remark: `${rooms[room - 1]}，${wants}，预算${priceEnd}${priceUnit}以内`,
  };
}

const ways = {
  buy: { tags: ['首套', '置换', '学区', '全款', '急'], reasons: ['刚需自住', '改善', '投资', '子女上学'] },
  findRent: { tags: ['整租', '近公司', '可养宠物', '急'], reasons: ['自住', '陪读', '公司宿舍'] },
};

export function seedCusts(): Cust[] {
  const luck = chance(100);
  const homes = sections.find(({ sectionType }) => sectionType.includes('住宅'));
  const brokersOf = (corpId: number) =>
    staff.find((user) => user.corpId === corpId && !user.leaveOffice && !user.freeze && roleOf(user).key === 'broker');
  const brokers = { 1: brokersOf(1), 2: brokersOf(2) };
  /** The first broker, whom the demo accounts name, looks after a good part. */
  const brokerFor = (corpId: 1 | 2) => (luck.odds(25) ? brokers[corpId][0]! : luck.pick(brokers[corpId]));

  return names.map((custName, index) => {
    const corpId = index < 54 ? 1 : 2;
    const bizType = index % 5 < 3 ? 'buy' : 'findRent';
    const openType = luck.pick(['公客', '公客', '私客', '私客', '抢客'] as const);
    const createUserId = brokerFor(corpId).userId;
    const { tags, reasons } = ways[bizType];
    return {
      custId: index + 1,
      custNo: index + 1,
      corpId,
      custName,
      avatarUrl: luck.odds(30) ? `/files/avatar/${200 + index}.png` : '',
      bizType,
      openType,
      status: luck.odds(92) ? '有效' : '无效',
      level: luck.pick(['A类', 'B类', 'B类', 'C类']),
      source: luck.pick(['1', '2', '3', '4', '6', '社区驻守']),
      tags: luck.odds(50) ? luck.pick(tags) : '',
      custType: '住宅',
      ...wishOf(luck, bizType, luck.pick(homes)),
      decoration: luck.odds(50) ? luck.pick(['精装', '简装,精装', '豪装']) : '',
      reason: luck.pick(reasons),
      createTime: lately(luck.int(1, 90) * 24 * 60, 10),
      createUserId,
      serviceUserId: openType === '抢客' ? undefined : createUserId,
      contacts: [
        { custName, tel: `1370000${String(index + 1).padStart(4, '0')}`, wechat: luck.odds(30) ? `wx_home_${index + 1}` : undefined },
      ],
    };
  });
}
