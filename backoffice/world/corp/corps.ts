import { table } from '../../frame/table';
import { cities, homeCity } from '../estate/places';

interface Corp {
  corpId: number;
  corpName: string;
  cityId: number;
  /** The onboarding step that is reached; 6 when it is done. */
  guideStatus: number;
  /** Its business licence was checked. */
  certified?: boolean;
  /** The company's own icon of the app on the phone. */
  iconId?: number;
  /** It has not opened its customer portal. */
  portalClosed?: boolean;
}

export const corps = table<Corp>('corpId', () => [
  { corpId: 1, corpName: '澄屿房产', cityId: homeCity, guideStatus: 6, certified: true, iconId: 7 },
  { corpId: 2, corpName: '禾渡置业', cityId: homeCity, guideStatus: 6, certified: true, portalClosed: true },
]);

export const cityOf = (corp: Corp) => cities.get(corp.cityId)!;
