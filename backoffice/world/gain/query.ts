/*
 * Decides which leads a user may see and narrows them by the fields of a query. Both findLeads and
 * leadOf start from leadsOpenTo, so the list and the access to a single lead follow one rule. Each
 * filter takes the query's value first and returns a test for one lead.
 */
import { must, type Fields } from '../../frame/endpoints';
import { fitting, textOf, type Filters } from '../../frame/query';
import { peopleWithin, scopeIn } from '../staff/scopes';
import { teamOf, type Staff } from '../staff/staff';
import { leads, publicLead, type Lead } from './leads';

/** Everybody may see a public lead. Others are seen by those who brought or look after them, and by their managers. */
export function leadsOpenTo(user: Staff) {
  const team = new Set(teamOf(user).map(({ userId }) => userId));
  return leads.find(
    ({ corpId, shareUserId, serviceUserIds }) =>
      corpId === user.corpId && (shareUserId === publicLead || [shareUserId, ...serviceUserIds].some((userId) => team.has(userId))),
  );
}

/**
 * A code without an entry here yields undefined instead of a test result, so no lead passes for
 * it.
 */
const tags: Record<string, (lead: Lead, user: Staff) => boolean> = {
  1: (lead) => !!lead.custId,
  2: (lead) => !lead.custId,
  3: (lead) => lead.visit === '否',
  4: (lead, user) => lead.mutedBy.includes(user.userId),
};

/**
 * The set of people is worked out once per query, not once per lead. No set means no limit.
 */
const scoped =
  (prefix: 'custRange' | 'serviceRange', peopleOf: (lead: Lead) => number[]): Filters<Lead>[string] =>
  (_, query, user) => {
    const people = peopleWithin(user, scopeIn(query, prefix));
    return (lead) => !people || peopleOf(lead).some((userId) => people.has(userId));
  };

const filters: Filters<Lead> = {
  searchValue:
    (text, { searchType }) =>
    (lead) =>
      (Number(searchType) === 1 ? lead.tel : lead.nickName)?.includes(textOf(text)),
  froms: (code) => (lead) => lead.from === Number(code),
  subFrom: (code) => (lead) => lead.actionType === Number(code),
  tag: (code, _, user) => (lead) => tags[textOf(code)]?.(lead, user),
  // Code 1 asks for public leads; any other code asks for those that a user's share brought.
  type: (code) => (lead) => (lead.shareUserId === publicLead) === (Number(code) === 1),
  custRangeType: scoped('custRange', (lead) => [lead.shareUserId]),
  serviceRangeType: scoped('serviceRange', (lead) => lead.serviceUserIds),
  beginDate: (day: string) => (lead) => lead.createTime >= day,
  // The time is cut to its day because a full timestamp sorts after the bare day, which would drop
  // the last day's leads. The begin filters need no cut for the same reason.
  endDate: (day: string) => (lead) => lead.createTime.slice(0, 10) <= day,
  beginVisitDate: (day: string) => (lead) => lead.visitTime >= day,
  endVisitDate: (day: string) => (lead) => lead.visitTime.slice(0, 10) <= day,
};

/** The leads that fit a query and that the user may see, the newest first. */
export const findLeads = (user: Staff, query: Fields) =>
  leadsOpenTo(user)
    .filter(fitting(filters, query, user))
    .sort((one, other) => other.createTime.localeCompare(one.createTime) || other.id - one.id);

/** The lead whose id the call sends. */
export function leadOf(user: Staff, id: unknown) {
  const lead = must(leads.get(id), '线索不存在');
  // This compares by identity, so get and find must hand out the same object for a lead.
  must(leadsOpenTo(user).includes(lead), '无权查看该线索', 80);
  return lead;
}
