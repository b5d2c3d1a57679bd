/** The ranking on which a listing or project stands. */
export interface OpeningCondition {
  /** 1 for new houses. */
  bizType: number;
  type?: number;
  district?: string;
  zone?: string;
  districtId?: string | number;
  cityId?: string | number;
  cityName?: string;
}

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/rankHouse/rankList/index': { gets: { initCondition: OpeningCondition } };
  }
}
