/*
 * Gathers what differs between the log of listings and that of customers, so that one page can
 * serve both by picking an entry of `logKinds`. Each `load` calls its own service and turns the
 * entries into the common `FollowRow`, whose `id` is what `openRecord` takes.
 */
import { open } from '@/app/stack';
import { followLogApi, type FollowQuery } from '@/services/look/followLogs';
import type { ApiReply } from '@/utils/request';
import { custLogRow, houseLogRow, type FollowRow } from './rows';

export type LogKind = 'house' | 'cust';

interface Settings {
  tabs: { label: string; bizType: string }[];
  logTypes: string[];
  load: (query: FollowQuery) => Promise<ApiReply<FollowRow[]>>;
  openRecord: (id: number) => void;
}

/** The differences between the log of listings and that of customers. */
export const logKinds: Record<LogKind, Settings> = {
  house: {
    tabs: [
      { label: '二手房', bizType: 'sell' },
      { label: '租房', bizType: 'rent' },
    ],
    logTypes: ['跟进', '带看', '空看', '分享', '查看', '价格', '挂牌', '其他'],
    async load(query) {
      const reply = await followLogApi.listHouseLogs(query);
      // Only the entries are replaced; the rest of the reply is passed on, and a reply without
      // data stays without.
      return { ...reply, data: reply.data?.map(houseLogRow) };
    },
    openRecord: (houseId) => open('/pages/houseDetails/index', { houseId }),
  },
  cust: {
    tabs: [
      { label: '求购', bizType: 'buy' },
      { label: '求租', bizType: 'findRent' },
    ],
    logTypes: ['跟进', '带看', '查看', '其他'],
    async load(query) {
      // The customers' service takes these values under other names, so they are added under
      // those, and `searchType` is cleared.
      const { logType: type, houseRangeType: rangeType, houseRangeAuth: rangeAuth, houseRangeUser: rangeUser } = query;
      const reply = await followLogApi.listCustLogs({ ...query, searchType: undefined, type, rangeType, rangeAuth, rangeUser });
      return { ...reply, data: reply.data?.map(custLogRow) };
    },
    // Expects a customer's number, which `custLogRow` puts into the row's `id`.
    openRecord: (custId) => open('/pages/custDetails/index', { custId }),
  },
};
