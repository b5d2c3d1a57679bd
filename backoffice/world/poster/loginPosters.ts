import { daysAgo, now } from '../../frame/dates';
import { table } from '../../frame/table';
import type { Staff } from '../staff/staff';

/** A daily poster that the service offers to every company. */
export interface SystemPoster {
  loginPosterId: number;
  url: string;
  /** "今日" for any day; festivals have a day of their own. */
  kind: '今日' | '广告' | '励志' | '节日' | '招聘';
  holidayId?: number;
  downloads: number;
}

/** A poster that a company has uploaded. */
interface CompanyPoster {
  id: number;
  corpId: number;
  url: string;
  /** "2026-1-31": offered to the whole company on that day; empty when on none. */
  day: string;
  createTime: string;
  createUserId: number;
}

/** Holidays that fall on the same day every year: month and day. */
const holidays = [
  { holidayId: 1, title: '元旦', date: '01-01' },
  { holidayId: 2, title: '劳动节', date: '05-01' },
  { holidayId: 3, title: '国庆节', date: '10-01' },
];

const names: [kind: SystemPoster['kind'], names: string, holidayId?: number][] = [
  ['今日', 'A_dawn A_day B_paper A_spring B_mist A_night'],
  ['广告', 'A_sale B_rent A_trust'],
  ['励志', 'A_step B_still A_peak'],
  ['节日', 'A_newyear', 1],
  ['节日', 'A_spring_festival A_moon'],
  ['招聘', 'A_join B_team'],
];

export const systemPosters = table<SystemPoster>('loginPosterId', () =>
  names
    .flatMap(([kind, list, holidayId]) =>
      list.split(' ').map((name) => ({ kind, holidayId, url: `/files/erp/poster/${name}.png`, downloads: 0 })),
    )
    .map((poster, index) => ({ loginPosterId: index + 1, ...poster })),
);

export const companyPosters = table<CompanyPoster>('id', () =>
  ['A_trust', 'A_join'].map((name, index) => ({
    id: index + 1,
    corpId: 1,
    url: `/files/erp/poster/${name}.png`,
    day: '',
    createTime: daysAgo(20 - index * 9),
    createUserId: 1,
  })),
);

export const holidayToday = () => holidays.find(({ date }) => now().slice(5, 10) === date);

/** The date of a text, without leading zeros. */
const dayOf = (text: string) => text.split(/\D/, 3).map(Number).join('-');

export const companyPosterOn = ({ corpId }: Staff, day: string) =>
  companyPosters.first((poster) => poster.corpId === corpId && !!poster.day && dayOf(poster.day) === dayOf(day));

/** The company's own poster for today, else one of the holiday, else the next in turn. */
export function posterOfToday(user: Staff) {
  const own = companyPosterOn(user, now());
  if (own) return { ...own, loginPosterType: 2 };
  const holiday = holidayToday();
  const festive = holiday && systemPosters.first(({ holidayId }) => holidayId === holiday.holidayId);
  const daily = systemPosters.find(({ kind }) => kind === '今日');
  return { ...(festive ?? daily[new Date().getDate() % daily.length]!), loginPosterType: 1 };
}
