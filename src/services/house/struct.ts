import { withUnit } from '@/utils/withUnit';

/** "3室2厅1卫1阳", of the counts that there are. */
export const structOf = ({ room, hall, toilet, balcony }: Partial<Record<'room' | 'hall' | 'toilet' | 'balcony', number | string>>) =>
  withUnit(room, '室') + withUnit(hall, '厅') + withUnit(toilet, '卫') + withUnit(balcony, '阳');
