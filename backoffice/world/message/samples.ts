/*
 * Builds a message of any catalogued type around existing records: the one whose id is given, or
 * else the last one that concerns the user. meant turns a lookup by id and a search by user into
 * one finder for each sort of record. The entries of samples call these finders for the ids, data
 * or text that a type needs, and sampleMessage picks the entry and completes it. Nothing is stored
 * or sent here.
 */
import { msgTypeMap } from '../../../src/services/message/messageCatalog';
import { must } from '../../frame/endpoints';
import { approvalOfStep, approvals, approvalsFor } from '../audit/approvals';
import { messageAbout } from '../audit/filing';
import { contracts, peopleOf } from '../contract/contracts';
import { custs } from '../cust/custs';
import { leads } from '../gain/leads';
import { houses } from '../house/houses';
import { newHouses } from '../newHouse/newHouses';
import { mayRead, reports } from '../newHouse/reports';
import { announcementOf, notices } from '../notice/notices';
import { articles } from '../share/articles';
import { maySee, signs } from '../sign/signs';
import { teamOf, type Staff } from '../staff/staff';
import { goodNewsOf } from './contractNews';
import { clockReminder, commissionNews, entrustment, marketNews, sealInvitation, valuation } from './details';
import type { Sent } from './messages';

/**
 * Accepts undefined as well, so a record that nobody maintains simply fails the test.
 */
const inTeam = (user: Staff) => (userId?: number) => teamOf(user).some((person) => person.userId === userId);

/** The record with this id, or else the newest one that concerns the user. */
const meant =
  <Row>(what: string, named: (id: string) => Row | undefined, own: (user: Staff) => Row[]) =>
  (user: Staff, id: string) =>
    id ? must(named(id), `${what}不存在`) : must(own(user).at(-1), `该用户没有相关的${what}`);

export const housesKeptBy = (user: Staff) => houses.find(({ serviceUserId, status }) => inTeam(user)(serviceUserId) && status === '有效');
export const custsKeptBy = (user: Staff) => custs.find(({ serviceUserId, status }) => inTeam(user)(serviceUserId) && status === '有效');

/**
 * The get methods are handed over without their table, so they must work without relying on this.
 * The same holds for the finders below.
 */
const house = meant('房源', houses.get, housesKeptBy);
const cust = meant('客源', custs.get, custsKeptBy);
/**
 * Without an id this takes the last project of the whole table, whatever company the user belongs
 * to.
 */
const project = meant('新房', newHouses.get, newHouses.all);
const contract = meant('合同', contracts.get, (user) => contracts.find((one) => peopleOf(one).some(inTeam(user))));
/**
 * Without an id, leads that have no phone number are passed over; one named by its id is accepted
 * even so.
 */
const lead = meant('线索', leads.get, (user) => leads.find(({ serviceUserIds, tel }) => !!tel && serviceUserIds.some(inTeam(user))));
const notice = meant('公告', notices.get, ({ userId }) => notices.find((one) => [one.createUserId, ...one.receiverIds].includes(userId)));
const report = meant('报备', reports.get, (user) => reports.find((one) => mayRead(user, one)));
const signing = meant('电子签约', signs.get, (user) => signs.find((one) => maySee(user, one)));
const article = meant('资讯', articles.get, (user) => articles.find(({ corpId }) => corpId === user.corpId));
/**
 * Without an id meant takes the last element, so an entry from approvalsFor wins, and the user's
 * own applications count when that list is empty. A given id is that of a step, not of the
 * approval.
 */
const approval = meant('审批', approvalOfStep, (user) => [
  ...approvals.find(({ applyUserId }) => applyUserId === user.userId),
  ...approvalsFor(user),
]);

type Sample = (user: Staff, id: string) => Partial<Sent>;

const aboutLead: Sample = (user, id) => ({ bizId: lead(user, id).id });
/**
 * The id is used for the house alone. The lead comes from a lookup of its own, so this needs both
 * records and fails if either is missing.
 */
const sentHouse: Sample = (user, id) => ({ fromId: lead(user, '').id, bizId: house(user, id).houseId });
const sentProject: Sample = (user, id) => ({ fromId: lead(user, '').id, bizId: project(user, id).houseId });

/** By the message's code, or else by its type. */
const samples: Partial<Record<string, Sample>> = {
  // With fromId set, sessionOf finds the chat with this lead; without it, the session would be the
  // one whose fromId is 0.
  talk: (user, id) => ({ fromId: lead(user, id).id }),
  102: sentHouse,
  202: sentHouse,
  103: sentProject,
  203: sentProject,
  304: () => marketNews,
  350: () => sealInvitation,
  notice: (user, id) => announcementOf(notice(user, id)),
  house(user, id) {
    const { houseId, bizType, subStatus } = house(user, id);
    // houseNews adds subStatus for 转为无效 alone. This entry serves every code of the type, so it
    // always carries it.
    return { bizId: houseId, data: { bizType, subStatus } };
  },
  cust: (user, id) => ({ bizId: cust(user, id).custId }),
  610: aboutLead,
  contract(user, id) {
    const { contractId, contractNo } = contract(user, id);
    return { bizId: contractId, data: { contractNo } };
  },
  701: (user, id) => commissionNews(contract(user, id)),
  audit: (user, id) => messageAbout(approval(user, id), 0, ''),
  goodNews: (user, id) => goodNewsOf(contract(user, id)),
  visit: aboutLead,
  1102: (user, id) => entrustment(lead(user, id)),
  1108: (user, id) => valuation(lead(user, id)),
  report: (user, id) => ({ bizId: report(user, id).reportId }),
  // Takes the data without the text, so the message gets the general sentence from sampleMessage.
  attend: () => ({ data: clockReminder.data }),
  1701: (user, id) => ({ bizId: article(user, id).articleId }),
  1702: aboutLead,
  1801: (user, id) => ({ bizId: signing(user, id).signId }),
};

/** A message of any type, with all that its card and its button need. */
export function sampleMessage(user: Staff, msgType: number, id: string): Sent {
  // The code must be in the catalogue, or this destructuring throws before any record is looked
  // up.
  const { type, messageType } = msgTypeMap[msgType]!;
  // An entry for the code goes before one for its type, so 701 gets commission news and not the
  // plain contract sample. With neither, the message has just its code and the general text.
  const sample = (samples[msgType] ?? samples[type])?.(user, id);
  // msgType follows the spread so that the requested code replaces one that a sample may bring
  // along. An empty text falls back too, not just a missing one.
  return { ...sample, msgType, content: sample?.content || `你有一条新消息：${messageType}` };
}
