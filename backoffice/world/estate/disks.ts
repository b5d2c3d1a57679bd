/*
 * Makes up call lists of owners for residential estates. disks picks the estates, and diskOwners
 * fills each disk with strangers, tied to it by sectionDiskId. diskOwners reads disks and disks
 * reads sections, so a change in the estates also changes the owners.
 */
import { chance, type Chance } from '../../frame/random';
import { table } from '../../frame/table';
import { sections } from './sections';

/** The owners of one estate that a company has on file, to be called one after the other. */
export interface Disk {
  sectionDiskId: number;
  corpId: number;
  sectionId: number;
}

interface DiskOwner {
  sectionOwnerId: number;
  sectionDiskId: number;
  ownerName: string;
  tel: string;
  doorplate: string;
  layout: string;
  area: number;
  remark?: string;
  callTime?: string;
}

/**
 * Takes the first twelve estates whose sectionType mentions homes, and numbers them from 1 in that
 * order.
 */
export const disks = table<Disk>('sectionDiskId', () =>
  sections
    .find(({ sectionType }) => sectionType.includes('住宅'))
    .slice(0, 12)
    .map(({ sectionId }, index) => ({ sectionDiskId: index + 1, corpId: 1, sectionId })),
);

/** Somebody whom the company knows by name and number only. */
export const stranger = (luck: Chance) => ({
  ownerName: luck.pick([...'王李张刘陈杨黄赵周吴徐孙']) + luck.pick(['先生', '女士']),
  tel: `1${luck.pick([35, 37, 58, 86])}${luck.int(10_000_000, 99_999_999)}`,
});

/**
 * The two undefined values leave some owners without a remark.
 */
const remarks = ['自住，暂不考虑出售', '空置中，可谈出租', '孩子毕业后考虑置换', '租约年底到期', '白天不便接听', undefined, undefined];

export const diskOwners = table<DiskOwner>('sectionOwnerId', () => {
  const luck = chance(160);
  return disks
    .all()
    .flatMap(({ sectionDiskId }) =>
      Array.from({ length: luck.int(18, 40) }, (_, place) => {
        // Drawn once for both layout and area, so that they agree: 3 rooms start from 90 m² plus
        // the extra.
        const rooms = luck.int(2, 4);
        // Eight owners to a building, each on a floor of their own, so no doorplate repeats within
        // a disk. Place 17 gives building 3, unit 2 and floor 3, as in 301.
        const doorplate = `${Math.floor(place / 8) + 1}栋${(place % 2) + 1}单元${(place % 8) + 2}0${luck.int(1, 2)}`;
        return {
          sectionDiskId,
          ...stranger(luck),
          doorplate,
          layout: `${rooms}室2厅`,
          area: rooms * 30 + luck.int(5, 25),
          remark: luck.pick(remarks),
        };
      }),
    )
    .map((owner, index) => ({ sectionOwnerId: index + 1, ...owner }));
});
