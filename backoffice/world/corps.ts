/*
 * Supplies the table of companies, keyed by the `corpId` that staff, customers and settings carry.
 */
import { table } from '../frame/table';

export interface Corp {
  corpId: number;
  corpName: string;
  cityId: number;
  cityName: string;
  province: string;
}

export const corps = table<Corp>('corpId', () => [
  { corpId: 1, corpName: '澄屿房产', cityId: 330100, cityName: '杭州', province: '浙江省' },
  { corpId: 2, corpName: '禾渡置业', cityId: 330100, cityName: '杭州', province: '浙江省' },
]);
