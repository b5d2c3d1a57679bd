import type { House, HouseAuth, PinState } from '@/services/house/record';

export interface HeaderTag {
  text: string;
  color: string;
  background: string;
}

const uses: Record<string, string | undefined> = {
  住宅: 'zhuzhai',
  别墅: 'bieshu',
  写字楼: 'xiezilou',
  商铺: 'shangpu',
  厂房: 'changfang',
  仓库: 'cangku',
  车位: 'chewei',
  土地: 'tudi',
};
const states: Record<string, string | undefined> = { 无效: 'invalid', 待审核: 'audit', 暂存: 'tempSave' };

function pictureName({ status, subStatus, houseType, bizType }: House, sealed: boolean) {
  if (sealed) return 'seal';
  if (status === '有效' || status === '抢占中') return uses[houseType] && `${uses[houseType]}_${bizType}`;
  return status === '无效' && subStatus === '内成交' ? 'invalid_inside' : states[status];
}

/** The picture of a listing's use and business, or of why it isn't offered. */
export function housePicture(house: House, sealed: boolean) {
  const name = pictureName(house, sealed);
  return name && `/static/default/default-house-${name}.png`;
}

const openTypes: Record<string, [text: string, background: string]> = {
  公盘: ['公', '#ff6058'],
  私盘: ['私', '#FFA320'],
  抢盘: ['抢', '#FF3A5F'],
};
const trustTypes: Record<string, [text: string, background: string]> = {
  速销: ['速销', '#FFB42C'],
  独家: ['独家委托', '#FF3A5F'],
};

/** The tags beside the name of a listing, in their order. */
export function headerTags(house: House, auth: HouseAuth, { setTopLevel = 0 }: PinState): HeaderTag[] {
  const tags: ([text: string, background: string, color?: string] | false | undefined)[] = [
    !!house.housePoint && [`${house.housePoint}分`, '#000000', '#FFDF32'],
    !auth.singleType && house.status === '有效' && openTypes[house.openType],
    setTopLevel >= 1 && ['置顶', '#AA66FD'],
    !!house.level && !!auth.enableHouseLevel && [house.level as string, '#3491FF'],
    house.keyStatus === '有' && ['钥匙', '#4ECCC6'],
    !!auth.showType && trustTypes[house.trustType as string],
  ];
  return tags.filter((tag) => !!tag).map(([text, background, color = '#FFFFFF']) => ({ text, background, color }));
}
