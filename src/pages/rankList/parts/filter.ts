/*
 * Provides the ranking's filter and turns the applied values into the condition for the service.
 * `choices` is read afresh whenever the menus or defaults are built, so later choices from the
 * service count. `applyDefaults` puts such new defaults into the filter.
 */
import { computed } from 'vue';
import { useFallback } from '@/composables/fallback';
import { openRange, useFilter, type FilterMenu } from '@/composables/filter';
import type { RankChoices, RankCondition } from '@/services/rankList/api';
import type { Level } from '@/services/rpt/api';
import { asOptions } from '@/utils/choices';
import { having } from '@/utils/lists';

/**
 * Levels are numbers at the service but strings as option values, here and in `only`.
 */
const byLevel = (levels?: Level[]) => having(levels, 'name').map(({ name, level }) => ({ name, value: String(level) }));
/**
 * The test is for undefined, so level 0 is kept as "0".
 */
const only = (level?: number) => (level === undefined ? [] : [String(level)]);

/** The ranking's one menu, whose chips and defaults are partly the service's. */
export function useRankFilter(choices: () => RankChoices, apply: () => void) {
  const defaults = () => ({
    mode: only(choices().rankListDefaultRange),
    type: ['综合'],
    time: openRange(),
    scope: only(choices().rankRangeList?.[0]?.level),
  });
  type Values = ReturnType<typeof defaults>;

  const filter = useFilter(defaults, apply);
  // Either bound of a custom period switches the named period off: `time` is then undefined. With
  // no bounds it is the chosen label, such as "本月", or an empty string.
  const condition = computed((): RankCondition => {
    const { mode, type, time, scope } = filter.applied;
    const { begin, end, chosen } = time;
    return {
      timeBegin: begin,
      timeEnd: end,
      time: begin || end ? undefined : (chosen[0] ?? ''),
      contractType: type[0],
      rankListRange: mode[0],
      scope: scope[0],
    };
  });
  useFallback(() => filter.draft.type, '综合');

  const menus = (): FilterMenu<keyof Values>[] => [
    {
      name: '筛选',
      fields: [
        { name: 'mode', title: '查看方式', options: byLevel(choices().rankGroupList), single: true },
        { name: 'type', title: '类型', options: asOptions(['综合', '二手房', '租房', '新房']), single: true },
        { name: 'time', title: '时间', options: asOptions(['本月', '上月', '本季度', '本年']), dates: true, boundsTitle: '自定义时间' },
        { name: 'scope', title: '范围', options: byLevel(choices().rankRangeList), single: true },
      ],
    },
  ];

  return { filter, condition, menus, applyDefaults: () => filter.set(defaults()) };
}
