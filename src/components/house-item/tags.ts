import type { Tag } from '@/components/b-house-card/index.vue';
import type { HouseTexts, ListedHouse } from '@/services/house/disposeShowData';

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
  /** The company has one open type at most: none is told. */
  singleType?: boolean;
  /** Only a rush listing is told from the others. */
  pureType?: boolean;
  fieldMap?: { level?: { enabled?: boolean } };
}

const openTypes: Record<string, string> = { 公盘: '公', 私盘: '私', 抢盘: '抢' };
const trustTypes: Record<string, string> = { 速销: '速销', 独家: '独家委托' };

function openTag({ openType = '' }: HouseCardRecord, { singleType, pureType }: TagSettings) {
  const told = !singleType && (!pureType || openType === '抢盘');
  return told && openTypes[openType];
}

/** The tags of a listing card, in their order. */
export function tagsOf(house: HouseCardRecord & HouseTexts, settings: TagSettings): Tag[] {
  const valid = house.status === '有效';
  const tags: [unknown, Tag['tone']?][] = [
    [house.housePoint != null && `${house.housePoint}分`, 'warm'],
    [house.groupLook && '团', 'accent'],
    [valid && openTag(house, settings), 'accent'],
    [Number(house.top) >= 1 && '置顶', 'danger'],
    [house.status === '无效' && (house.subStatus || '无效'), 'muted'],
    [settings.fieldMap?.level?.enabled && valid && house.level, 'warm'],
    [house.keyStatus === '有' && '钥匙', 'accent'],
    [house.showType && trustTypes[house.trustType ?? ''], 'danger'],
    ...house.sellPoints.map((point): [string] => [point]),
    [house.houseJointSale && '单边美化联卖'],
  ];
  return tags.filter(([text]) => text).map(([text, tone]) => ({ text: String(text), tone }));
}
