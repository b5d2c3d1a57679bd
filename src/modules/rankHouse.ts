import dayjs from 'dayjs';
import { defineStore } from 'pinia';
import { perRecord } from '@/app/memory';
import { rankApi, type RankCondition, type RankKind } from '@/services/rankHouse/api';
import type { ShownHouse } from '@/services/share/listingCards';
import { newest } from '@/utils/newest';

/** The ranking is from last night, and its poster carries the day on which it is made. */
const dates = () => ({
  updateTime: dayjs().subtract(1, 'day').format('YYYY.MM.DD'),
  createTime: dayjs().format('YYYY-MM-DD'),
});

const state = () => ({
  list: [] as ShownHouse[],
  /** The two halves of the banner's title. */
  title: { district: '', type: '' },
  condition: {} as RankCondition,
  type: 2,
  bizType: 'secondHouse' as RankKind,
  ...dates(),
});

let opened = 0;

/** A name for the ranking of a newly opened page. */
export const newRanking = () => String(++opened);

/** A ranking, for the page that shows it and for its share and poster pages. Two rankings can be open at the same time. */
export const useRankHouse = perRecord('rankHouse', (name) => {
  const calls = newest();

  return defineStore(name, {
    state,
    actions: {
      updateData(fields: Partial<ReturnType<typeof state>>) {
        this.$patch((current) => void Object.assign(current, fields));
      },
      async getRankList({ condition }: { condition: RankCondition }) {
        const isNewest = calls.start();
        const reply = await rankApi.getRankList({ ...condition, current: 1 });
        if (reply.ok && isNewest()) this.updateData({ list: reply.data ?? [], ...dates() });
        return reply;
      },
    },
  });
});
