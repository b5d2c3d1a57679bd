import type { HotQuery } from '@/services/gain/hotVideos';

interface Menu {
  name: string;
  /** The first option is chosen at the start; an option without a `query` does not filter. */
  options: { text: string; query?: HotQuery }[];
}

const followers = (text: string, followerCountBegin: number, followerCountEnd?: number) => ({
  text,
  query: { followerCountBegin, followerCountEnd },
});

export const menus: Menu[] = [
  {
    name: '粉丝数',
    options: [
      { text: '不限' },
      followers('1000以内', 0, 1000),
      followers('1000-3000', 1000, 3000),
      followers('3000-1万', 3000, 10_000),
      followers('1万-10万', 10_000, 100_000),
      followers('10万以上', 100_000),
    ],
  },
  { name: '发布时间', options: [1, 3, 7, 15, 30].map((days) => ({ text: days === 1 ? '近24小时' : `近${days}天`, query: { days } })) },
  { name: '排序', options: ['咨询数', '点赞数', '评论数', '吸粉数'].map((text, index) => ({ text, query: { sortType: index + 1 } })) },
];

/** `chosen` holds the position of each menu's choice. */
export const queryOf = (chosen: number[]): HotQuery =>
  Object.assign({}, ...menus.map(({ options }, menu) => options[chosen[menu]!]?.query));
