import type { City } from '@/services/corp/api';
import { having } from '@/utils/lists';

interface Province {
  label: string;
  value: string;
  children: { label: string; value: number }[];
}

/** The provinces with their cities, each in the order of the lowest city id. */
export function provincesOf(cities: City[]) {
  const provinces = new Map<string, Province>();
  for (const { cityId, cityName, province } of having(having(cities, 'province'), 'cityName').sort(
    (one, other) => one.cityId - other.cityId,
  )) {
    const entry = provinces.get(province) ?? { label: province, value: province, children: [] };
    entry.children.push({ label: cityName, value: cityId });
    provinces.set(province, entry);
  }
  return [...provinces.values()];
}

/** The city to begin with: the current one, or the first of all when the list lacks it. */
export const firstChoice = (cities: City[], current?: Pick<City, 'province' | 'cityId'>) =>
  cities.some(({ cityId, province }) => cityId === current?.cityId && province === current.province)
    ? current!.cityId
    : provincesOf(cities)[0]?.children[0]?.value;
