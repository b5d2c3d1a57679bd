/*
 * Supplies made-up data: numbered listings, one new-house project, a long text and a soundless
 * recording. A listing depends on its index alone, mostly through remainders of different periods,
 * so neighbours differ and the same index gives the same texts and numbers again.
 */
import { fileUrl } from '@/utils/config';
import type { HouseCardRecord } from '@/components/house-item/tags';
import type { NewHouse } from '@/components/news-house-item/texts';

const estates = ['阳光花园', '滨江壹号院二期（含地下车位产权）', '万科城', '中海国际社区·橙郡', '翡翠湾'];
/**
 * Picked by `index % 4`, the same remainder that makes a rental, so every rental (index 3, 7, 11)
 * faces "西" and has four rooms.
 */
const towards = ['南', '南北', '东南', '西'];

/** A listing for the developers' page, each with other texts. */
export const sampleHouse = (index: number): HouseCardRecord => ({
  houseId: index + 1,
  bizType: index % 4 === 3 ? 'rent' : 'sell',
  houseType: index % 7 === 6 ? '商铺' : '住宅',
  address: '江南大道1288号星光大道二期一层',
  district: '滨江区',
  zone: '长河',
  section: estates[index % estates.length],
  room: 1 + (index % 4),
  hall: 1 + (index % 2),
  toilet: 1,
  area: 60 + ((index * 7) % 90),
  floor: 1 + (index % 18),
  totalFloor: 18,
  towards: towards[index % towards.length],
  decoration: '精装',
  blockNo: 1 + (index % 20),
  blockName: '栋',
  unitNo: 1 + (index % 3),
  unitName: '单元',
  cell: 501,
  price: index % 4 === 3 ? 4500 : 120 + (index % 300),
  unitPrice: 13_408,
  paymode: '押一付三',
  priceCuts: index % 5 ? 0 : 5,
  lookCount: index % 3,
  sellPoint: '满五唯一,近地铁,南北通透',
  seal: index % 11 === 10,
  houseImg: fileUrl(`photo/living/${index + 1}.jpg`),
  vrStatus: index % 2,
  videoStatus: index % 3 === 0 ? 1 : 0,
  housePoint: 60 + (index % 40),
  status: index % 9 === 8 ? '无效' : '有效',
  openType: ['公盘', '私盘', '抢盘'][index % 3],
  top: index < 2 ? 1 : 0,
  keyStatus: index % 2 ? '有' : '无',
});

export const long = '上海市浦东新区世纪大道八号国金中心二期写字楼第三十二层东南角会议室（需提前预约）';

export const sampleNewHouse: NewHouse = {
  houseId: 1,
  section: '滨江壹号院',
  top: 1,
  dataType: 0,
  sellPoint: '地铁口,精装交付,带学位,低密度,品牌物业,江景,现房,车位充足',
  houseType: '住宅',
  cityName: '杭州',
  district: '滨江区',
  zone: '长河',
  unitPrice: 42_000,
  totalPrice: 480,
  layout: '2,3,4+',
  minArea: 89,
  maxArea: 143,
  vrStatus: 1,
};

/** A recording in which nothing is heard, 8,000 samples a second. */
export function silence(seconds: number) {
  // One byte per sample: 2 seconds give 16,000 bytes.
  const length = seconds * 8000;
  const header = new DataView(new ArrayBuffer(44));
  // Eleven words of four bytes fill the 44-byte WAV header. `36 + length` is the file's size
  // without its first eight bytes.
  const words = [0x52494646, 36 + length, 0x57415645, 0x666d7420, 16, 0x10001, 8000, 8000, 0x80001, 0x64617461, length];
  // The four listed positions hold tags whose letters must keep their order, so they are written
  // big-endian; WAV wants its numbers little-endian.
  words.forEach((word, position) => header.setUint32(position * 4, word, ![0, 2, 3, 9].includes(position)));
  // Unsigned 8-bit sound rests at 128, not at 0. The address keeps the blob in memory until it is
  // revoked.
  return URL.createObjectURL(new Blob([header, new Uint8Array(length).fill(128)], { type: 'audio/wav' }));
}
