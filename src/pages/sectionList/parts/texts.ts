/*
 * Builds the label rows and short texts that describe a section and its houses. Section facts
 * become two groups of rows, the second one wide, while a house is condensed into one line and a
 * list of tags. Missing block and household counts appear as 0; other gaps become empty values or
 * are left out.
 */
import type { InfoRow } from '@/components/b-info-rows/row';
import type { SectionFacts, SectionHouse } from '@/services/estate/records';
import { roomsOf } from '@/services/house/struct';
import { fileUrl } from '@/utils/config';
import { withUnit } from '@/utils/withUnit';

export const noPicture = fileUrl('erp/dict_default.png');

/**
 * The label is also the key, so lists that are joined, as in factRows, must not share a label.
 */
export const infoRows = (values: Record<string, string | undefined>, more: Partial<InfoRow> = {}): InfoRow[] =>
  Object.entries(values).map(([label, value = '']) => ({ key: label, label: `${label}：`, value, ...more }));

export const factRows = (facts: SectionFacts) => [
  ...infoRows({
    总栋数: `${facts.totalBlock ?? 0}栋`,
    总户数: `${facts.totalCell ?? 0}户`,
    绿化率: withUnit(facts.greenRate, '%'),
    容积率: withUnit(facts.plotRate),
    车位数: withUnit(facts.carport),
    建造年代: withUnit(facts.buildYear, '年'),
    物业费: withUnit(facts.manageFee),
  }),
  ...infoRows(
    {
      总建筑面积: withUnit(facts.totalArea, '㎡'),
      物业公司: facts.manageCorp,
      物业电话: facts.manageTel,
      开发商: facts.developer,
      小区地址: facts.address,
    },
    { wide: true },
  ),
];

export const houseInfo = ({ room, hall, area, towards, section }: SectionHouse) =>
  [roomsOf({ room, hall }), withUnit(area, '㎡'), towards, section].filter(Boolean).join('/');

/**
 * 满五唯一 needs both the five years and uniq. The selling points may arrive as a list or as one text
 * with commas.
 */
export function houseTags({ isNew, keyStatus, period, uniq, trustType, sellPoint = [], img, bizType }: SectionHouse) {
  const tags = [
    isNew && '新上房源',
    keyStatus === '有' && '随时看房',
    period === '满两年' && '满两年',
    period === '满五年' && uniq === '是' && '满五唯一',
    trustType?.includes('独家') && '独家委托',
    ...(Array.isArray(sellPoint) ? sellPoint : sellPoint.split(',')),
  ].filter((tag): tag is string => !!tag);
  // A selling point can repeat a tag from above, such as 随时看房; the Set shows it once.
  if (tags.length) return [...new Set(tags)];
  // Reached only without tags, so a house has at least one.
  return [img ? '有图片' : bizType === 'rent' ? '出租中' : '出售中'];
}
