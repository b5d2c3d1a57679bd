import { computed } from 'vue';
import { $toast } from '@/app/toast';
import { useGlobal } from '@/modules/global';
import { useHouseList, type TabType } from '@/modules/houseList';
import { houseListApi, type HouseRow, type NewHouseRow, type School } from '@/services/houseList';
import type { HouseCondition, ProjectCondition } from '@/services/houseList/condition';
import { newest } from '@/utils/newest';
import { usePagedList, type Paging } from '@/composables/pagedList';
import { accepted, optional } from '@/utils/replies';

export interface Search {
  str: string;
  type?: string;
}

/** What a page asks for besides the filter and the search. */
export interface Wanted {
  bizType: TabType;
  /** Tells how many listings a search found. */
  counting?: boolean;
  schools?: School[];
  /** Listings must lie near all the schools. */
  schoolIntersection?: boolean;
}

/** What is asked for: listings, or new-house projects. Each has a filter bar of its own. */
export interface Asked {
  listings?: () => HouseCondition;
  projects?: ProjectCondition;
}

/** A page of rows, and what the service says about them. */
interface Found {
  rows?: (HouseRow | NewHouseRow)[];
  tip?: string;
  nothingYet?: boolean;
}

/** The listings or new-house projects that fit, page by page. */
export function useHouses(wanted: Wanted, search: Search) {
  const store = useHouseList();
  const global = useGlobal();
  let filter: Asked = {};
  /** The query of the rows on the screen. What is typed or chosen later counts from the next restart. */
  let query: Asked = {};

  const calls = newest();

  async function count(asked: HouseCondition, isNewest: () => boolean) {
    const total = (await optional(houseListApi.countHouseList(asked)))?.data;
    if (total !== undefined && isNewest()) $toast(`共${total}套房源`, { duration: 1500 });
  }

  function queryNow(): Asked {
    const { listings } = filter;
    const more: HouseCondition = {
      searchStr: search.str || null,
      searchType: search.type || null,
      schoolIntersection: !!wanted.schoolIntersection,
    };
    if (wanted.schools?.length) more.schoolIdList = wanted.schools.map(({ schoolId }) => schoolId);
    return { listings: () => ({ ...listings?.(), ...more }), projects: { ...filter.projects, section: search.str } };
  }

  async function loadHouses(current: number, isAgain = false): Promise<Found> {
    const isNewest = calls.start();
    const asked = { ...query.listings?.(), current };
    // The rights are loaded together with the rows. Their reply is fast, so the rows hardly wait for it.
    const replies = Promise.all([global.initUserAuth(!isAgain), houseListApi.getHouseList(asked)]);
    if (wanted.counting && search.str && !isAgain) void count(asked, isNewest);
    const { data, page } = accepted((await replies)[1]);
    const enableCommercialHouseSectionMode = !!store.config.enableCommercialHouseSectionMode;
    const rows = page?.records?.map((house) => ({ ...house, enableCommercialHouseSectionMode }));
    return { rows, tip: data?.searchByPrivateCellTip, nothingYet: !!data?.empty };
  }

  async function loadProjects(current: number): Promise<Found> {
    return { rows: accepted(await houseListApi.getNewHouseList({ ...query.projects, current })).data?.records };
  }

  const loadPage = (current: number, isAgain?: boolean) =>
    wanted.bizType === 'new' ? loadProjects(current) : loadHouses(current, isAgain);
  let firstPage: ReturnType<typeof loadPage> | undefined;

  function load({ current }: Paging): Promise<Found> {
    // A list that is loaded again on return asks only for its rows.
    const isAgain = current <= list.current && !list.flags.pulling;
    const found = firstPage ?? loadPage(current, isAgain);
    firstPage = undefined;
    return found;
  }
  const list = usePagedList(load, { rows: ({ rows }) => rows, idOf: ({ houseId }) => houseId, manual: true, shows: 'house' });

  /** A new filter or search: all old rows go. The call starts first, because a slow phone takes some time to clear the list. */
  function restart(change: Asked = {}) {
    filter = { ...filter, ...change };
    query = queryNow();
    firstPage = loadPage(1);
    void list.restart();
  }

  return { list, tip: computed(() => list.reply?.tip ?? ''), nothingYet: computed(() => !!list.reply?.nothingYet), restart };
}
