import { ref } from 'vue';
import { $toast } from '@/app/toast';
import { useGlobal } from '@/modules/global';
import { useHouseList, type TabType } from '@/modules/houseList';
import { houseListApi, type HouseCondition, type HouseRow, type NewHouseRow, type School } from '@/services/houseList';
import { newest } from '@/utils/newest';
import { usePagedList } from '@/composables/pagedList';

export interface Search {
  str: string;
  type?: string;
}

/** What a page wants beside the filter and the search. */
export interface Wanted {
  bizType: TabType;
  /** Tells how many listings a search found. */
  counting?: boolean;
  schools?: School[];
  /** Listings must lie near all the schools. */
  schoolIntersection?: boolean;
}

/** The listings or new-house projects that fit, page by page. */
export function useHouses(wanted: Wanted, search: Search) {
  const store = useHouseList();
  const global = useGlobal();
  let condition: HouseCondition = {};

  /** What the service says about the rows. */
  const tip = ref('');
  const nothingYet = ref(false);
  const calls = newest();

  async function count(query: HouseCondition, isNewest: () => boolean) {
    const { ok, data } = await houseListApi.countHouseList(query);
    if (ok && isNewest()) $toast(`共${data}套房源`, { duration: 1500 });
  }

  async function loadHouses(current: number) {
    const isNewest = calls.start();
    const query = {
      ...condition,
      searchStr: search.str || null,
      searchType: search.type || null,
      schoolIntersection: !!wanted.schoolIntersection,
      ...(wanted.schools?.length && { schoolIdList: wanted.schools.map(({ schoolId }) => schoolId) }),
      current,
    };
    // The rights are answered at once, so they are asked for first: the rows hardly wait for them.
    const replies = Promise.all([global.initUserAuth(true), houseListApi.getHouseList(query)]);
    if (wanted.counting && search.str) count(query, isNewest).catch(() => {});
    const [, reply] = await replies;
    if (!reply.ok) throw reply;
    if (isNewest()) {
      tip.value = reply.data?.searchByPrivateCellTip ?? '';
      nothingYet.value = !!reply.data?.empty;
    }
    const enableCommercialHouseSectionMode = !!store.config.enableCommercialHouseSectionMode;
    return reply.page?.records?.map((house) => ({ ...house, enableCommercialHouseSectionMode }));
  }

  async function loadProjects(current: number) {
    const reply = await houseListApi.getNewHouseList({ ...condition, section: search.str, current });
    if (!reply.ok) throw reply;
    return reply.data?.records;
  }

  const loadPage = (current: number) => (wanted.bizType === 'new' ? loadProjects(current) : loadHouses(current));
  let firstPage: ReturnType<typeof loadPage> | undefined;

  const list = usePagedList<HouseRow | NewHouseRow>({
    load(current) {
      const rows = firstPage ?? loadPage(current);
      firstPage = undefined;
      return rows;
    },
    idOf: ({ houseId }) => houseId,
  });

  /** A new filter or search: nothing of the old list stays. The call goes out before a slow phone takes its time to clear it. */
  function restart(filter = condition) {
    condition = filter;
    firstPage = loadPage(1);
    tip.value = '';
    void list.restart();
  }

  return { list, tip, nothingYet, restart };
}
