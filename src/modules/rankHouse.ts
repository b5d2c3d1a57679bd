import dayjs from 'dayjs';
import { defineStore } from 'pinia';
import { rankApi, type RankCondition, type RankKind } from '@/services/rankHouse/api';
import type { ShownHouse } from '@/services/share/listingCards';
import { newest } from '@/utils/newest';

const state = () => ({
  list: [] as ShownHouse[],
  /** The two halves of the banner's title. */
  title: { district: '', type: '' },
  condition: {} as RankCondition,
  type: 2,
  bizType: 'secondHouse' as RankKind,
  updateTime: dayjs().subtract(1, 'day').format('YYYY.MM.DD'),
  createTime: dayjs().format('YYYY-MM-DD'),
});

const calls = newest();

/** The ranking last shown, which its share and poster pages draw too. */
export const useRankHouse = defineStore('rankHouse', {
  state,
  actions: {
    updateData(fields: Partial<ReturnType<typeof state>>) {
      this.$patch((current) => void Object.assign(current, fields));
    },
    async getRankList({ condition }: { condition: RankCondition }) {
      const isNewest = calls.start();
      const reply = await rankApi.getRankList({ ...condition, current: 1 });
      if (reply.ok && isNewest()) this.list = reply.data ?? [];
      return reply;
    },
  },
});
