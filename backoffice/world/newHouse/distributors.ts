/*
 * Fills a table with agencies from a fixed list, numbering them from 1 in list order.
 */
import { table } from '../../frame/table';

/** Another agency that sells the projects of the company `corpId`. */
interface Distributor {
  id: number;
  corpId: number;
  corpName: string;
  contactName: string;
  tel: string;
  address: string;
}

const agencies = [
  ['青禾房产', '邵文博', '西湖区文瀚街88号'],
  ['安澜置业', '黎佳音', '滨江区望江东路216号'],
  ['拾光好房', '韩启明', '余杭区云栖街35号'],
  ['邻里地产', '尹素心', '拱墅区锦帆路102号'],
  ['云帆房产经纪', '廖承志', '萧山区采薇路59号'],
  ['松果找房', '段雨桐', '上城区听松路17号'],
] as const;

/**
 * The end of tel runs from 2046 to 7731 over the six entries; an eighth would reach 10005 and make
 * the number a digit longer.
 */
export const distributors = table<Distributor>('id', () =>
  agencies.map(([corpName, contactName, address], index) => ({
    id: index + 1,
    corpId: 1,
    corpName,
    contactName,
    address,
    tel: `1370571${2046 + index * 1137}`,
  })),
);
