import { must } from '../../frame/endpoints';
import { table } from '../../frame/table';
import { seedGathered } from './seed';

export type GatherBizType = 'sell' | 'rent' | 'wantSell' | 'wantRent';

/** An offer or a request that a private person published on an outside portal. All companies see the same ones. */
export interface Gathered {
  id: number;
  cityId: number;
  bizType: GatherBizType;
  houseType: string;
  title: string;
  districtName: string;
  /** The zone's name. */
  area: string;
  caseName?: string;
  rooms?: number;
  halls?: number;
  buildArea: number;
  /** 万, or 元/月; 0 when it is left open. */
  price: number;
  floor?: number;
  totalFloor?: number;
  toward?: string;
  fitType?: string;
  ownerName: string;
  tel?: string;
  description: string;
  imgList: string[];
  createTime: string;
  updateTime: string;
  /** The mark that the gathering service has given itself. */
  suspicion?: number;
  /** Each company's own mark, used in place of the service's. `undefined` if it was cleared. */
  marks: Map<number, number | undefined>;
}

/** The marks by their numbers. */
export const tagNames = ['已转入', '中介', '虚假', '已售', '已租', '无意向', '可疑', '重复'];
export const converted = 0;

export const gathered = table<Gathered>('id', seedGathered);

export const gatheredOf = (id: unknown) => must(gathered.get(id), '该采集房源不存在');

export const tagOf = ({ marks, suspicion }: Gathered, corpId: number) => (marks.has(corpId) ? marks.get(corpId) : suspicion);

export const setTag = ({ marks }: Gathered, corpId: number, tagType?: number) => void marks.set(corpId, tagType);

/** An entry that the company has not converted yet. A converted entry cannot be converted or marked again. */
export function unconverted(id: unknown, corpId: number) {
  const entry = gatheredOf(id);
  must(tagOf(entry, corpId) !== converted, '该信息已转入系统');
  return entry;
}
