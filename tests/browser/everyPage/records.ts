/*
 * Finds demo records by their properties and hands out their ids, or ready query strings, for the
 * addresses that the browser tests open. No record id is written down here, so the demo data can
 * be renumbered as long as fitting records and the two user ids remain. All but the sessions are
 * looked up at once on each call. If one of these records is missing, the call throws, even for a
 * test that does not need that one.
 */
import { approvals, stepIdOf } from '../../../backoffice/world/audit/approvals';
import { contracts } from '../../../backoffice/world/contract/contracts';
import { payOrders, receipts } from '../../../backoffice/world/contract/receipts';
import { custs } from '../../../backoffice/world/cust/custs';
import { hotVideos } from '../../../backoffice/world/gain/hotVideos';
import { leads } from '../../../backoffice/world/gain/leads';
import { houses } from '../../../backoffice/world/house/houses';
import { jointSales } from '../../../backoffice/world/house/jointSales';
import { lookAppointments } from '../../../backoffice/world/look/appointments';
import { looks } from '../../../backoffice/world/look/looks';
import { sessionsOf } from '../../../backoffice/world/message/inbox';
import { newHouses } from '../../../backoffice/world/newHouse/newHouses';
import { reports } from '../../../backoffice/world/newHouse/reports';
import { signs } from '../../../backoffice/world/sign/signs';
import { staff } from '../../../backoffice/world/staff/staff';
import { sessionTypeRange } from '../../../src/services/message/messageCatalog';

/**
 * User ids in the demo data; the other records are chosen by whom they belong to.
 */
const [manager, broker] = [2, 3];

/** Records of the demo company, found by what they are. Most are the demo broker's own. */
export function demoRecords() {
  const listings = houses.find(({ corpId }) => corpId === 1);
  const own = listings.filter(({ serviceUserId, status }) => serviceUserId === broker && status === '有效');
  const sale = own.find(({ bizType }) => bizType === 'sell')!;
  const ownCusts = custs.find(({ serviceUserId, status }) => serviceUserId === broker && status === '有效');
  // Finds an unfinished contract of company 1 that has shares. For "new" anyone may have created
  // it, while the other kinds must be the broker's own.
  const contractOf = (kind: string) =>
    contracts.first(
      ({ type, corpId, finishTime, createUserId, shares }) =>
        type === kind && corpId === 1 && !finishTime && shares.length > 0 && (kind === 'new' || createUserId === broker),
    )!.contractId;
  const signAt = (wanted: string) => signs.first(({ stage, createUserId }) => stage === wanted && createUserId === broker)!.signId;
  // A receipt may have no payment order; the optional access then gives undefined, and the receipt
  // is passed over.
  const paid = receipts.first(({ prepayId }) => payOrders.get(prepayId)?.type === 2)!;
  // Becomes a map by kind below. Where several approvals share a kind, the last one found wins.
  const filed = approvals.find(({ corpId }) => corpId === 1);

  return {
    sale: sale.houseId,
    estate: sale.section,
    rent: own.find(({ bizType }) => bizType === 'rent')!.houseId,
    pictured: listings.find(
      ({ bizType, status, houseImg, houseImgUserId }) => bizType === 'sell' && status === '有效' && houseImg && houseImgUserId !== broker,
    )!.houseId,
    filmed: listings.find(({ videoStatus, status }) => videoStatus && status === '有效')!.houseId,
    entrusted: listings.find(({ bizType, trustFile }) => bizType === 'sell' && trustFile)!.houseId,
    sealed: listings.find(({ seal }) => seal)!.houseId,
    invalid: listings.find(({ status, serviceUserId }) => status === '无效' && serviceUserId === broker)!.houseId,
    joint: jointSales.all()[0]!.houseId,
    project: newHouses.all()[0]!.houseId,
    buyer: ownCusts.find(({ bizType }) => bizType === 'buy')!.custId,
    tenant: ownCusts.find(({ bizType }) => bizType === 'findRent')!.custId,
    visitor: leads.first(({ custId, visitTimes }) => visitTimes > 0 && ownCusts.some((cust) => cust.custId === custId))!.custId,
    lead: leads.first(({ serviceUserIds, custId }) => serviceUserIds.includes(broker) && !custId)!.id,
    look: looks.first(({ userId }) => userId === broker)!.lookId,
    appointment: lookAppointments.first(({ userId }) => userId === broker)!.appointmentId,
    saleContract: contractOf('sell'),
    rentContract: contractOf('rent'),
    newContract: contractOf('new'),
    paidContract: paid.contractId,
    payment: `prepayId=${paid.prepayId}&incomeId=${paid.id}`,
    signed: signAt('signed'),
    draft: signAt('draft'),
    report: reports.first(({ reportUserId }) => reportUserId === broker)!.reportId,
    video: hotVideos.all()[0]!.videoId,
    /** The query of one approval of every kind. */
    approvals: new Map(filed.map((one) => [one.bizType, `bizType=${one.bizType}&bizId=${stepIdOf(one)}&type=audit`])),
    // A function, because the type is known only to the caller. Audit sessions are sought with the
    // manager and others with the broker, unless a user is passed: session('audit', 3) looks in
    // the broker's inbox. It throws if that inbox has no session of the type.
    session: (type: string, userId = type === 'audit' ? manager : broker) =>
      sessionsOf(staff.get(userId)!).find(({ sessionType }) => sessionTypeRange[sessionType] === type)!.id,
  };
}
