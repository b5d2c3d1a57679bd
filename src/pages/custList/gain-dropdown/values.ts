/*
 * Holds the state of the leads' filter and derives the query and the menus from it.
 * `defaultValues` sets the start for a tab, `conditionOf` turns the values into the query, and
 * `menusFor` describes the menus with headings that tell what is set. Both work from the same
 * `LeadValues` and change nothing in it, so they can be called again after each choice.
 */
import { openRange, type FilterMenu, type FilterOption, type Range } from '@/composables/filter';
import type { LeadQuery } from '@/services/cust/listApi';
import { channelOf, wayName } from '@/services/gain/channels';
import type { UserRange } from '@/services/houseList';
import { daysOf } from '@/utils/periods';
import { anyOr } from '../dropdown/options';
import { countText, isGiven } from '../parts/headings';

/** The choice of a scope that leads to the picker of brokers. */
export const byName = 'byName';
/**
 * Kept as text because `chosen` holds strings; `menusFor` compares with it to tell whether a scope
 * was narrowed.
 */
const wholeCompany = '127';

export interface LeadScope {
  /** A level or `byName`; the list may be empty. */
  chosen: string[];
  /**
   * If set, it alone makes the query go by broker, whatever `chosen` says.
   */
  userId?: number;
  agentName?: string;
}

export interface LeadValues {
  /**
   * The way is a pair: `froms` is the channel and `subFrom` a division of it, which may be 0.
   */
  source: Pick<LeadQuery, 'froms' | 'subFrom'>;
  /** Whose share brought the lead, and who looks after it. */
  scope: LeadScope;
  service: LeadScope;
  /**
   * Holds codes as text; only the first is sent.
   */
  tag: string[];
  type: string[];
  /**
   * Sent as `beginDate` and `endDate`, while `visitTime` is sent as `beginVisitDate` and
   * `endVisitDate`.
   */
  createTime: Range;
  visitTime: Range;
}

/** This week's leads, unless the tab was opened to show today's visitors or all of the user's own leads. */
export const defaultValues = (subType = ''): LeadValues => ({
  source: {},
  scope: { chosen: [wholeCompany] },
  service: { chosen: [wholeCompany] },
  tag: [],
  type: [],
  createTime: { ...openRange(), chosen: subType === 'todayGain' || subType === 'selfGain' ? [] : ['本周'] },
  visitTime: { ...openRange(), chosen: subType === 'todayGain' ? ['今天'] : [] },
});

/**
 * `scope` and `service` pass through the same helpers and differ only in the fields they fill.
 * `ranges` is needed just for a scope in which nothing is chosen.
 */
export function conditionOf({ source, scope, service, tag, type, createTime, visitTime }: LeadValues, ranges: UserRange[]): LeadQuery {
  const typeOf = ({ userId }: LeadScope) => (userId ? '按经纪人' : '按管理权限');
  // With nothing chosen, the first of the user's ranges counts, so a first level of 2 sends 2;
  // without ranges it is the whole company. `byName` is no level and must not be sent as one.
  const authOf = ({ chosen: [level] }: LeadScope) => (level === byName ? '' : (level ?? ranges[0]?.level ?? wholeCompany));
  // "全部" has the empty string as its value and so becomes undefined, which asks for no particular
  // code.
  const codeOf = ([code]: string[]) => (code ? Number(code) : undefined);
  // Ready-made periods become days at the time of the call, so the same values give other days
  // tomorrow.
  const [obtained, visited] = [daysOf(createTime), daysOf(visitTime)];
  return {
    ...source,
    tag: codeOf(tag),
    type: codeOf(type),
    custRangeType: typeOf(scope),
    custRangeAuth: authOf(scope),
    custRangeUser: scope.userId,
    serviceRangeType: typeOf(service),
    serviceRangeAuth: authOf(service),
    serviceRangeUser: service.userId,
    beginDate: obtained.begin || undefined,
    endDate: obtained.end || undefined,
    beginVisitDate: visited.begin || undefined,
    endVisitDate: visited.end || undefined,
  };
}

/** "全部", then the names with their codes from 1. */
const coded = (...names: string[]): FilterOption[] => ['全部', ...names].map((name, code) => ({ name, value: code ? String(code) : '' }));

/**
 * The codes follow from the order: "未录客源" is second and gets "2". Inserting or moving a name
 * changes what the later ones send.
 */
const tags = coded('已录客源', '未录客源', '限制访问', '不通知');
const periods = anyOr(['今天', '昨天', '过去七天', '本月', '上月']);

/**
 * A scope counts as set when its first choice is not the whole company, so an empty list counts
 * too. The last menu counts its three fields: a type and one period give "2 项".
 */
export const menusFor = ({ source, scope, service, tag, type, createTime, visitTime }: LeadValues): FilterMenu<keyof LeadValues>[] => [
  {
    name: '来源',
    heading: wayName(source.froms, source.subFrom) ?? channelOf(source.froms)?.name ?? '',
    instant: true,
    fields: [{ name: 'source' }],
  },
  {
    name: '范围',
    heading: countText([scope, service].map(({ chosen }) => chosen[0] !== wholeCompany)),
    fields: [{ name: 'scope' }, { name: 'service' }],
  },
  { name: '标签', heading: tags.find(({ value }) => value === tag[0])?.name ?? '', fields: [{ name: 'tag', single: true, options: tags }] },
  {
    name: '更多',
    heading: countText([type.length, isGiven(createTime), isGiven(visitTime)]),
    fields: [
      { name: 'type', title: '类型', single: true, options: coded('公共线索', '专属线索') },
      { name: 'createTime', title: '获得时间', dates: true, options: periods },
      { name: 'visitTime', title: '最近访问', dates: true, options: periods },
    ],
  },
];
