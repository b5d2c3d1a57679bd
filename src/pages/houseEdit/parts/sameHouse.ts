import { shallowReactive } from 'vue';
import { entryApi, type RepeatQuery } from '@/services/house/entry';
import type { OwnedHouse } from '@/services/house/owners';
import { newest } from '@/utils/newest';

interface Repeat {
  /** Why the listing cannot be saved. */
  info?: string;
  data?: OwnedHouse[];
}

async function ask(query: RepeatQuery): Promise<Repeat> {
  try {
    const { ok, houseDetail: data } = await entryApi.getRepeatHouse(query);
    return ok ? {} : { info: data ? '已有同事录入过相同房源' : '重复房源', data };
  } catch (error) {
    console.warn('重复房源校验', error);
    return { info: '重复房源校验失败' };
  }
}

/** Checks whether a colleague has entered the same house. `repeat` is the result of the newest check. */
export function useSameHouse() {
  const repeat = shallowReactive<Repeat>({});
  const calls = newest();

  /** Resolves with whether the house may be entered. */
  async function check(query: RepeatQuery) {
    const isNewest = calls.start();
    const { info, data } = await ask(query);
    if (isNewest()) Object.assign(repeat, { info, data });
    return !info;
  }

  return { repeat, check };
}
