/*
 * Describes the form of a listing: the label of each field, whether it must be filled in and which
 * choices it offers. The table below holds labels and space-separated options, and the field map
 * turns it into one entry per field for a business type and a set of property uses. The uses
 * affect the choices and whether a door number is required, but no field is left out for them.
 */
import type { BizType, HouseType } from './houses';

export interface Field {
  field: string;
  fieldName: string;
  enabled: boolean;
  required: boolean;
  /**
   * Null when the field has no fixed choices. An empty list means that it has choices, but none
   * for the uses asked about.
   */
  optionList: string[] | null;
}

/** Options are a list, or lists by property use. */
type Options = string | Partial<Record<HouseType, string>>;

const yesNo = '有 无';

/** Every field of a listing: its label and, for choices, its options. */
const fields: Record<string, [fieldName: string, options?: Options]> = {
  ownerName: ['业主姓名'],
  tel: ['业主电话'],
  section: ['小区'],
  blockNo: ['栋座'],
  blockName: ['栋座单位', '栋 幢 号楼'],
  unitNo: ['单元'],
  unitName: ['单元单位', '单元'],
  cell: ['房号'],
  district: ['区域'],
  zone: ['商圈'],
  address: ['地址'],
  openType: ['盘别'],
  level: ['等级', 'A B C D'],
  price: ['价格'],
  minPrice: ['底价'],
  buyPrice: ['购入价'],
  rentPrice: ['租金'],
  room: ['室'],
  hall: ['厅'],
  toilet: ['卫'],
  balcony: ['阳台'],
  area: ['面积'],
  inArea: ['套内面积'],
  floor: ['楼层'],
  totalFloor: ['总楼层'],
  towards: ['朝向', '南 南北 东 西 北 东南 西南 东北 西北 东西'],
  decoration: ['装修', '毛坯 简装 精装 豪装'],
  houseSubType: [
    '类型',
    {
      住宅: '普通住宅 公寓 房改房 拆迁安置房',
      别墅: '独栋 联排 双拼 叠加 自建房',
      写字楼: '纯写字楼 商住两用 商业综合体 园区办公',
      商铺: '住宅底商 临街门面 购物中心 专业市场',
      仓库: '普通仓库 冷库 恒温仓',
      车位: '地下车位 地面车位 机械车位',
      土地: '工业用地 商业用地 住宅用地',
    },
  ],
  sellPoint: ['卖点', '满五唯一 近地铁 学区房 南北通透 急售 拎包入住 采光好 低楼层 可议价'],
  fitment: ['配套', '冰箱 洗衣机 空调 热水器 电视 宽带 床 衣柜 天然气 暖气 电梯 停车位'],
  suitBiz: ['适合经营', '餐饮 零售 美容美发 服装 教育培训 药店 便利店'],
  infoFrom: ['信息来源', '上门 来电 网络 老客户介绍 社区驻守'],
  situation: ['现状', '空置 自住 出租中'],
  period: ['年限', '满五 满二 未满二'],
  uniq: ['唯一住房', '唯一 不唯一'],
  struct: ['建筑结构', '钢混 砖混 框架 钢结构'],
  buildYear: ['建筑年代'],
  haveElevator: ['电梯', yesNo],
  ti: ['梯'],
  hu: ['户'],
  propertyType: ['产权性质', '商品房 房改房 经济适用房 集体产权'],
  propertyYears: ['产权年限', '70年 50年 40年'],
  propertyCert: ['产证', '有 无 办理中'],
  propertyDate: ['产证日期'],
  paymode: ['付款方式', '押一付三 押一付一 押二付三 半年付 年付 一次性付款 按揭'],
  loaning: ['抵押', yesNo],
  loaningAmount: ['抵押金额'],
  rentType: ['出租方式', '整租 合租'],
  minRentTerm: ['最短租期', '一个月 三个月 半年 一年'],
  rentalExpiryTime: ['到期时间'],
  checkInTime: ['入住时间'],
  freeTerm: ['免租期'],
  priceDetail: ['租金包含', '物业费 水费 电费 燃气费 宽带费 停车费'],
  priceIncreace: ['租金递增'],
  transferFee: ['转让费'],
  manageFee: ['物业费'],
  manageLevel: ['物业等级', '甲级 乙级 丙级'],
  canRegist: ['工商注册'],
  canInvoice: ['开发票'],
  canSplit: ['可拆分'],
  minSplitArea: ['最小分割面积'],
  seat: ['工位'],
  compartment: ['现有隔间'],
  hallStruct: ['厅结构', '平层 挑高'],
  basementType: ['地下室', '全明 半明 暗 无'],
  basementArea: ['地下室面积'],
  coverArea: ['占地面积'],
  gardenArea: ['花园面积'],
  garage: ['车库'],
  carport: ['车位'],
  height: ['层高'],
  spanLength: ['跨度'],
  width: ['面宽'],
  depth: ['进深'],
  nearStreet: ['临街'],
  expectRevenue: ['预期收益'],
  dormArea: ['宿舍面积'],
  officeArea: ['办公面积'],
  idleArea: ['空地面积'],
  shareArea: ['公摊面积'],
  currentKva: ['现有电量'],
  capableKva: ['可增电量'],
  newDegree: ['新旧程度', '全新 九成新 八成新 七成新及以下'],
  fireControl: ['消防', yesNo],
  canDrive: ['行车', yesNo],
  canEnterTruck: ['进货车'],
  containCar: ['容纳车辆', '1 2 3'],
  transmode: ['流转方式', '转让 出租 合作'],
  transyear: ['流转年限'],
  remark: ['备注'],
  privateRemark: ['私密备注'],
};

/**
 * The door number is waived only when land is the sole use. For land together with housing it is
 * still required.
 */
const required = new Set(['section', 'blockNo', 'cell', 'tel', 'price', 'area', 'district', 'zone', 'address']);

/** Land has no door. */
const isRequired = (field: string, uses: HouseType[]) => required.has(field) && !(field === 'cell' && uses.join() === '土地');

const rentUnits = ['元/月', '元/平/月', '元/平/天', '万元/年', '元/年'];
/**
 * For these uses the rent unit is not a choice.
 */
const fixedRentUnit: HouseType[] = ['别墅', '车位', '土地'];

function optionsOf(key: string, options: Options | undefined, bizType: BizType, uses: HouseType[]) {
  // The options of a price are its units. A rent for 住宅 and 车位 offers all five, because one of the
  // uses is not fixed; a rent for 车位 alone, or a sale, offers none.
  if (key === 'price') return bizType === 'rent' && !uses.every((use) => fixedRentUnit.includes(use)) ? rentUnits : null;
  if (!options) return null;
  // A use without a list adds an empty string, which the filter below removes. For houseSubType,
  // 住宅 with 厂房 gives just the four kinds of 住宅, and 厂房 alone gives an empty list.
  const lists = typeof options === 'string' ? [options] : uses.map((use) => options[use] ?? '');
  // The set keeps the first place of a repeated option, so the choices follow the order of the
  // uses and of their lists.
  return [...new Set(lists.flatMap((list) => list.split(' ')).filter(Boolean))];
}

/** The field configuration of a company for listings of some uses. */
export const fieldMapOf = (bizType: BizType, uses: HouseType[]): Record<string, Field> =>
  Object.fromEntries(
    Object.entries(fields).map(([field, [fieldName, options]]) => [
      field,
      { field, fieldName, enabled: true, required: isRequired(field, uses), optionList: optionsOf(field, options, bizType, uses) },
    ]),
  );
