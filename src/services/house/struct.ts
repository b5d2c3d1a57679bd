import { withUnit } from '@/utils/withUnit';

/** "3室2厅1卫1阳"; missing counts are left out. */
export const structOf = ({ room, hall, toilet, balcony }: Partial<Record<'room' | 'hall' | 'toilet' | 'balcony', number | string>>) =>
  withUnit(room, '室') + withUnit(hall, '厅') + withUnit(toilet, '卫') + withUnit(balcony, '阳');

type Figures = Partial<Record<'houseType' | 'room' | 'hall' | 'area' | 'floor', number | string | null>>;

/** "3室2厅" for a short line. For a home, a missing count is "-". Shops and parking spaces have no rooms. */
export function roomsOf({ houseType, room, hall }: Figures) {
  const hasRooms = room || hall || houseType === '住宅' || houseType === '别墅';
  return hasRooms ? `${room || '-'}室${hall ?? '-'}厅` : '';
}

/** "3室2厅·89m²·5层" */
export const figuresOf = (house: Figures) =>
  [roomsOf(house), `${house.area || '-'}m²`, `${house.floor || '-'}层`].filter(Boolean).join('·');
