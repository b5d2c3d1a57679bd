import type { BizType, HouseListInit } from '@/services/houseList';
import type { UseName } from '@/services/account/rights';

interface HouseUse {
  label: string;
  /** The end of the name of the right to see such listings. */
  right: UseName;
  icon: string;
  color: string;
  /** The kind of listing that is added, when it has another name. */
  type?: string;
  subType?: string;
}

/** The uses of a property, in the order in which they are offered. */
const uses: HouseUse[] = [
  { label: '住宅', right: 'Zhuzhai', icon: 'iconzhuzhai', color: '#007AFF' },
  { label: '别墅', right: 'Bieshu', icon: 'iconbieshu', color: '#34C2A5' },
  { label: '自建房', right: 'Zijianfang', icon: 'iconzijianfang', color: '#F2994A', type: '别墅', subType: '自建房' },
  { label: '写字楼', right: 'Xiezilou', icon: 'iconxiezilou', color: '#5B7BE5' },
  { label: '商铺', right: 'Shangpu', icon: 'iconshangpu', color: '#F0664F' },
  { label: '厂房', right: 'Changfang', icon: 'iconchangfang', color: '#8C7BD9' },
  { label: '仓库', right: 'Cangku', icon: 'iconcangku', color: '#C58B4A' },
  { label: '车位', right: 'Chewei', icon: 'iconchewei', color: '#3FA0D8' },
  { label: '土地', right: 'Tudi', icon: 'icontudi', color: '#63A855' },
];

/** Every kind of listing that the service knows. */
export const everyUse = uses.filter(({ subType }) => !subType).map(({ label }) => label);

/** The uses that the quick add can claim. */
export const quickUses = ['住宅', '别墅', '写字楼'];

type Auth = HouseListInit['auth'];

const permitted = (auth: Auth, bizType: BizType) => {
  const prefix = bizType === 'sell' ? 'visitSellHouse' : 'visitRentHouse';
  return uses.filter(({ right }) => auth?.[bizType]?.[`${prefix}${right}`]);
};

const forBoth = <Entry>(entriesOf: (bizType: BizType) => Entry[]) => ({ sell: entriesOf('sell'), rent: entriesOf('rent') });

/** The uses whose listings the user may see. */
export const getHouseTypes = (auth: Auth) =>
  forBoth((bizType) => permitted(auth, bizType).map(({ label }) => ({ name: label, value: label })));

/** The kinds of listing that the user may add. */
export const getHouseMenu = (auth: Auth) =>
  forBoth((bizType) =>
    permitted(auth, bizType).map(({ label, icon, color, type = label, subType }) => ({ label, icon, color, sort: 0, type, subType })),
  );
