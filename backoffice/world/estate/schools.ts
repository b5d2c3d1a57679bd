/*
 * Derives three schools for each business zone from the zones table, without any random choice.
 * The ids follow from zoneId: zone 1 gets 1 to 3 and zone 2 gets 4 to 6, so they stay unique
 * without a counter.
 */
import { table } from '../../frame/table';
import { zones } from './places';

export interface School {
  schoolId: number;
  name: string;
  type: '幼儿园' | '小学' | '中学';
  cityId: number;
  district: string;
  zone: string;
  address: string;
}

/** One of each stage in every business zone. */
export const schools = table<School>('schoolId', () =>
  zones.all().flatMap(({ zoneId, zoneName, districtName }) =>
    (['幼儿园', '小学', '中学'] as const).map((type, index) => ({
      schoolId: zoneId * 3 + index - 2,
      name: `${zoneName}${{ 幼儿园: '第一幼儿园', 小学: '实验小学', 中学: '中学' }[type]}`,
      type,
      cityId: 330100,
      district: districtName,
      zone: zoneName,
      address: `${zoneName}求知路${zoneId * 3 + index}号`,
    })),
  ),
);

/**
 * Near means in the same zone, compared by exact name; no distance is measured.
 */
export const schoolsNear = (zone: string) => schools.find((school) => school.zone === zone);
