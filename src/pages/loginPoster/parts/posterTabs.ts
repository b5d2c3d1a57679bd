/*
 * Builds the tabs of the poster page. Every tab carries its own `load`, so the page can fetch
 * posters without knowing which service call lies behind a tab. The lasting tabs are in each
 * result, with at most one more in front.
 */
import { dailyPosterApi as api, type PosterInit } from '@/services/poster/dailyPoster';

export interface PosterTab {
  text: string;
  heading?: string;
  subHeading?: string;
  isCompany?: boolean;
  /**
   * Takes only `current`; a type or holiday id that the service needs as well is bound when the
   * tab is built.
   */
  load: (current: number) => ReturnType<typeof api.listTodayLoginPoster>;
}

const category = (text: string, subHeading: string, type: number): PosterTab => ({
  text,
  heading: `${text}海报`,
  subHeading,
  load: (current) => api.listLoginPosterByType(current, type),
});

const lasting: PosterTab[] = [
  { text: '公司', heading: '公司海报', subHeading: '公司自定义上传的海报', isCompany: true, load: api.listCompanyPoster },
  category('节日', '这个节日，因你的分享而不同凡响', 3),
  category('广告', '我负责想段子 你负责卖房子', 1),
  category('励志', '每一句鼓励都会是前进的动力', 2),
  category('招聘', '招兵买马 广纳贤才', 4),
];

/** The day's or the holiday's posters come first, if there are any. */
export function posterTabs({ havaData, isHoliday, holidayId = 0, title = '' }: Partial<PosterInit> = {}): PosterTab[] {
  // Calling this without an argument ends here too, so the lasting tabs can be shown before the
  // settings arrive.
  if (!havaData) return lasting;
  const holiday: PosterTab = { text: title, load: (current) => api.listHolidayLoginPoster(current, holidayId) };
  return [isHoliday ? holiday : { text: '今日海报', load: api.listTodayLoginPoster }, ...lasting];
}
