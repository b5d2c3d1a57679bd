/*
 * Breaks one statistics figure down by unit and by index, and opens the logs behind a row. The
 * home page's store gives the scope, the starting period and the extra conditions; changes of
 * period and level stay in the local filter. Applying the filter or choosing an index with `show`
 * restarts the load, and both requests and logs build on `condition`.
 */
import { computed, ref } from 'vue';
import { open } from '@/app/stack';
import { useFilter, type FilterMenu } from '@/composables/filter';
import { useLoad } from '@/composables/load';
import { useRptList } from '@/modules/rptList';
import { rptApi, type Indicator, type UnitRow } from '@/services/rpt/api';
import { having } from '@/utils/lists';
import { periodOf, rangeOf, timeDataOf, timeMenu, useToday } from './time';

export const fullName = ({ appName = '', rptName = '' }: Indicator) => appName + rptName;

/** One figure by unit and by index. It starts with the scope and the filter of the home page, but does not change them. */
export function useBreakdown(indicator: Indicator) {
  const store = useRptList();
  const isPerson = store.curDept.type === 'user';
  // A single person has no levels below, so the range menu is left out and `deptType` is
  // undefined.
  const levels = isPerson ? [] : store.optionList.map(({ label, value }) => ({ name: label, value: String(value) }));

  const defaults = () => ({ time: rangeOf(store.tempTimeData), level: levels.slice(0, 1).map(({ value }) => value) });
  type Values = ReturnType<typeof defaults>;
  // `load` is declared further down, so this callback may run only after the setup has passed that
  // line.
  const filter = useFilter(defaults, () => void load.restart());
  useToday(() => filter.draft.time);

  function menus({ time, level }: Values): FilterMenu<keyof Values>[] {
    const name = levels.find(({ value }) => value === level[0])?.name;
    const fields = [{ name: 'level' as const, options: levels, rows: true }];
    return [timeMenu(time), ...(levels.length ? [{ name: '范围', heading: name, instant: true, fields }] : [])];
  }

  const condition = () => ({
    ...periodOf(timeDataOf(filter.applied.time)),
    appName: indicator.appName,
    bizType: store.tempMoreData.type.value[0],
    userStatus: store.tempMoreData.status.value[0],
    deptType: filter.applied.level.map(Number)[0],
  });

  /** The indexes that make up the figure, and the chosen one; if none is chosen, all are shown. */
  const indexes = ref<string[]>([]);
  const index = ref<string>();
  const heading = computed(() => index.value ?? fullName(indicator));

  const load = useLoad(
    () => rptApi.getRptData({ ...condition(), ...store.scopeFields, categoryName: indicator.categoryName, indexName: index.value }),
    {
      shows: [],
      // A single name becomes the chosen index at once. Several names fill `indexes` only while it
      // is empty, so a later reply does not replace the list.
      then({ data }) {
        const names = having(data?.indexList, 'indexName').map(({ indexName }) => indexName);
        if (names.length === 1) index.value = names[0];
        else if (!isPerson && !indexes.value.length) indexes.value = names;
      },
    },
  );

  function show(indexName?: string) {
    index.value = indexName;
    void load.restart();
  }

  // A row whose value is 0 or missing opens nothing.
  function openLogs({ rptName = '', rptValue, rptUnitId }: UnitRow) {
    if (!rptValue) return;
    const { userStatus, ...fields } = condition();
    // At level 0 the rows are users, at other levels departments, so the row's id goes into a
    // different field.
    const unit = fields.deptType === 0 ? { userId: rptUnitId } : { deptId: rptUnitId };
    // The row's own name is the index for a person or when the figure has several indexes;
    // otherwise the heading names it.
    const indexName = isPerson || indexes.value.length ? rptName : heading.value;
    const params = { ...fields, ...(isPerson ? store.scopeFields : unit), userStatus: userStatus || undefined, indexName };
    open('/pages/rptList/indexDetailed', {}, { send: { acceptCondition: { params, title: rptName.split('·')[0] } } });
  }

  return { filter, menus, load, isPerson, indexes, index, heading, show, openLogs };
}
