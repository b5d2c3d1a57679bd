import type { HouseTexts, ListedHouse } from '@/services/house/disposeShowData';
import { openTypeTags, tag, trustTypeTags, type Tag } from '@/utils/tags';

export interface HouseCardRecord extends ListedHouse {
  houseImg?: string | null;
  videoUrl?: string | null;
  vrStatus?: number;
  videoStatus?: number;
  /** A short time over the picture. */
  dropTimeStr?: string;
  housePoint?: number | string | null;
  groupLook?: unknown;
  status?: string;
  subStatus?: string | null;
  openType?: string;
  top?: number;
  level?: string | null;
  keyStatus?: string;
  houseJointSale?: unknown;
  row6?: string;
}

export interface TagSettings {
  /** The company has at most one open type, so no card shows it. */
  singleType?: boolean;
  /** Only rush listings show their open type. */
  pureType?: boolean;
  fieldMap?: { level?: { enabled?: boolean } };
}

function openTag({ openType = '' }: HouseCardRecord, { singleType, pureType }: TagSettings) {
  const told = !singleType && (!pureType || openType === '抢盘');
  return told && openTypeTags[openType];
}

/** The tags of a listing card, in their order. */
export function tagsOf(house: HouseCardRecord & HouseTexts, settings: TagSettings): Tag[] {
  const valid = house.status === '有效';
  return [
    tag(house.housePoint != null && `${house.housePoint}分`, 'score'),
    tag(!!house.groupLook && '团', 'danger'),
    valid && openTag(house, settings),
    tag(Number(house.top) >= 1 && '置顶', 'pinned'),
    tag(house.status === '无效' && (house.subStatus || '无效'), 'muted'),
    tag(settings.fieldMap?.level?.enabled && valid && house.level, 'level'),
    tag(house.keyStatus === '有' && '钥匙', 'key'),
    !!house.showType && trustTypeTags[house.trustType ?? ''],
    ...house.sellPoints.map((point) => tag(point)),
    tag(!!house.houseJointSale && '单边美化联卖'),
  ].filter((shown) => !!shown);
}
