/*
 * Handles the chosen tags, which the filter holds as bare names while queries and saved searches
 * pair each with its type. The tags of the context supply that type.
 */
import type { HouseCondition } from '@/services/houseList/condition';
import { isOwnScope, type Scope } from '../b-scope-field/scope';
import { type Kind } from './kinds';

/** "My listings" is shown among the tags, but it sets the scope. */
export const ownTag = '我的房源';

export const tags: Kind<string[]> = {
  empty: () => [],
  query: (chosen, context): HouseCondition => ({
    pcTagRanges: context.tags.filter(({ tag }) => tag !== ownTag && chosen.includes(tag)).map(({ tag, tagType }) => ({ tag, tagType })),
  }),
  // The own tag is added whenever the query's scope is the user's own, even if the tag itself was
  // not chosen. `scope.query` has put the scope's value into `houseRangeAuth`.
  save: (_, { pcTagRanges, ...condition }) => {
    const own = isOwnScope({ ...condition, scopeValue: condition.houseRangeAuth } as unknown as Scope);
    return { pcTagRanges: [...(pcTagRanges as object[]), ...(own ? [{ tag: ownTag, tagType: 'own' }] : [])] };
  },
  // Brings back only tags that the context still has, matched by name and type. The own tag is
  // left to the scope.
  restore: ({ pcTagRanges = [] }, context) =>
    context.tags
      .filter(({ tag, tagType }) => tag !== ownTag && pcTagRanges.some((saved) => saved.tag === tag && saved.tagType === tagType))
      .map(({ tag }) => tag),
  text: ({ pcTagRanges = [] }) => pcTagRanges.map(({ tag }) => tag).join('、'),
};

/** A listing must have all the tags; not kept in saved searches. */
export const tagIntersection: Kind<boolean> = {
  empty: () => false,
  query: (pcTagIntersection): HouseCondition => ({ pcTagIntersection }),
  save: () => ({}),
  restore: () => undefined,
  text: () => '',
};
