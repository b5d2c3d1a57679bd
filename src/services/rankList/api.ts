import type { Level } from '@/services/rpt/api';
import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export interface RankChoices {
  /** Who is ranked: people (level 0) or a kind of unit. */
  rankGroupList?: Level[];
  rankListDefaultRange?: number;
  /** What the ranking is ordered by, in words. */
  rankListOrder?: string;
  rankRangeList?: Level[];
}

export interface RankCondition {
  timeBegin: string;
  timeEnd: string;
  time?: string;
  contractType?: string;
  rankListRange?: Id;
  scope?: Id;
}

/** A person or a unit. Only the user's own row has its positions in the rankings. */
export interface RankRow extends Partial<Record<'corpRank' | 'scopeRank' | 'storeRank' | 'groupRank', number>> {
  userName?: string;
  avatarUrl?: string;
  storeName?: string;
  groupName?: string;
  deptName?: string;
  firstLetter?: string;
  /** In yuan. */
  incomeAmount?: number;
}

export const rankListApi = {
  initRankList: form<ApiReply<RankChoices>>('/contract/get-rank-list-init-data.json'),
  getRankList: form<ApiReply & { rankList?: RankRow[]; rankSelf?: RankRow }, RankCondition & { current: number }>(
    '/contract/list-rank-by-condition.json',
  ),
};
