/*
 * Fills a table with sample brokers, one per name, drawing their company, shop, role, phone and
 * pictures from a generator.
 */
import { chance } from '../../frame/random';
import { table } from '../../frame/table';

/** A broker of any company who takes part in the joint sale of this one. */
interface JointSaleMember {
  mlsUserId: number;
  corpId: number;
  name: string;
  avatar: string;
  /** 0 frozen. */
  status: 0 | 1;
  corpName: string;
  deptName: string;
  roleName: string;
  tel: string;
  /** Pictures of certificates, joined by ",". */
  imgs: string;
}

/**
 * The position sets the id and the avatar number: the first name gets 1 and 100. A name inserted
 * in the middle shifts the ids after it.
 */
const names = [
  ...['陶然', '卫清源', '骆冰', '戚如一', '潘晓舟', '崔以默', '康宁', '伍思远', '尹书瑶', '黎川', '齐牧', '关雨桐', '凌霄', '倪可'],
  ...['路遥知', '池鱼', '文若水', '安之行', '汤圆圆', '童话', '阮青禾', '邵北辰', '向晚', '左丘言'],
];
const corps = ['安顺置业', '邻里房产', '南山不动产', '四季房屋'];

export const jointSaleMembers = table<JointSaleMember>('mlsUserId', () => {
  // A failed draw leaves the avatar or the certificates as an empty string.
  const luck = chance(95);
  return names.map((name, index) => ({
    mlsUserId: index + 1,
    corpId: 1,
    name,
    avatar: luck.odds(75) ? `/files/avatar/${100 + index}.png` : '',
    status: luck.odds(12) ? 0 : 1,
    corpName: luck.pick(corps),
    deptName: `${luck.pick(['文三', '滨江', '城北', '钱塘', '西溪'])}店`,
    roleName: luck.pick(['经纪人', '经纪人', '店长']),
    tel: `139${luck.int(10_000_000, 99_999_999)}`,
    imgs: luck.odds(70) ? '/files/paper/agent.png,/files/paper/license.png' : '',
  }));
});
