/*
 * Turns a stored approval into what one user sees of it: a short subject for lists, the record
 * under review and the progress of its steps. `isKnownTo` gives the test of who may see an
 * approval, and the other functions don't repeat it. `recordFor` starts from the data saved at
 * filing and looks up the live listing or customer to decide what is still shown. `progressFor`
 * works out the user's rights from the approval's status and its current step. Nothing here
 * changes an approval.
 */
import { businessOf } from '../../../src/services/audit/businesses';
import { masked } from '../call/virtualCalls';
import { contracts } from '../contract/contracts';
import { contractRights } from '../contract/access';
import { isHidden } from '../corp/emergency';
import { custs } from '../cust/custs';
import { houses, type House } from '../house/houses';
import { isProtected, numbersOf, type SentOwner } from '../house/ownerRules';
import { entrustedBy, entrustedRow, telsOf } from '../house/repeats';
import { staff, teamOf, type Staff } from '../staff/staff';
import { currentStep, latestApproval, stepIdOf, waitsFor, type Approval } from './approvals';
import type { Step } from './steps';

/**
 * Cuts a time such as “2024-05-01 09:30:15” to its first 16 characters, up to the minute. A step
 * without a time stays undefined.
 */
const inMinutes = (time?: string) => time?.slice(0, 16);

/**
 * Section “A”, block “3” and name “幢” give “A3幢”. Without a block number the block's name is left
 * out too, and without a section the address stands alone.
 */
export const houseTitle = ({ section, address, blockNo = '', blockName = '' }: Partial<House>) =>
  section ? `${section}${blockNo && blockNo + blockName}` : address;

/** What an approval is about, in a few words. */
export function subjectOf({
  auditData: { house, cust, contract, sign, houseList, custList, mlsUser, sectionName, subject },
}: Approval): string {
  // Batches come first, because they are described by their size and not by a single record.
  if (houseList) return `${houseList.length}套房源`;
  if (custList) return `${custList.length}位客源`;
  // `??` passes over missing values only, so an empty name would end the search here.
  return (
    (house && houseTitle(house)) ??
    cust?.custName ??
    contract?.houseDetail ??
    sign?.contractName ??
    mlsUser?.name ??
    sectionName ??
    subject ??
    ''
  );
}

/** The approvers, the applicant and the applicant's managers may see an approval. */
export const isKnownTo = (user: Staff) => {
  // The team is collected once, so the returned test can run over a long list without asking for
  // it again.
  const team = new Set(teamOf(user).map(({ userId }) => userId));
  // An approver of any step qualifies, even if that step has not been reached yet.
  return ({ applyUserId, steps }: Approval) => team.has(applyUserId) || steps.some(({ auditorIds }) => auditorIds.includes(user.userId));
};

/** A listing as it was when the change was filed, if it still exists. */
function stillThere(filed?: Partial<House>) {
  const house = houses.get(filed?.houseId);
  // The live listing only decides whether something is shown. The values and the title come from
  // the filed copy, so later edits don't change what was submitted.
  return filed && house && !isHidden(house) ? { ...filed, title: houseTitle(filed) } : undefined;
}

/** Protected phone numbers stay hidden here too. */
function ownersFor(user: Staff, house: House | undefined, list: SentOwner[]) {
  // If the listing is gone, protection can't be checked, so the numbers are masked as well.
  if (house && !isProtected(user, house)) return list;
  return list.map((owner) => ({ ...owner, tel: numbersOf(owner).map(masked).join('|') }));
}

/**
 * The order of the spreads matters: the later keys replace those of `auditData`, with undefined
 * where the record is gone. Each is added only if the approval has such data.
 */
export function recordFor(user: Staff, { bizType, auditData }: Approval) {
  const { cust, lookHouses, editHouseOwner: owners } = auditData;
  const house = houses.get(auditData.house?.houseId);
  const isNew = house && businessOf(bizType, 'audit')?.item === 'addHouse';
  return {
    ...auditData,
    type: bizType,
    bizType,
    ...(auditData.house && { house: stillThere(auditData.house) }),
    ...(cust && { cust: custs.get(cust.custId) && cust }),
    ...(lookHouses && { lookHouses: lookHouses.map((shown) => ({ ...shown, house: stillThere(shown.house) })) }),
    ...(isNew && { repeatHouseList: entrustedBy(user, telsOf(house.houseId), house.houseId).map(entrustedRow(user)) }),
    ...(owners && {
      editHouseOwner: {
        ...owners,
        oldOwnerList: ownersFor(user, house, owners.oldOwnerList),
        ownerList: ownersFor(user, house, owners.ownerList),
      },
    }),
  };
}

/** A new listing, a contract or a signing can be corrected and filed again. Other changes must be started again from their record. */
function isEditable(user: Staff, approval: Approval) {
  const { bizType, bizId, status } = approval;
  // An approval that has passed, or that a later one for the same record has replaced, can't be
  // corrected.
  if (status === 1 || latestApproval(bizType, bizId) !== approval) return false;
  const item = businessOf(bizType, 'audit')?.item;
  const contract = item === 'newContract' && contracts.get(bizId);
  // For a contract its own rights decide. If the contract is gone, `item` matches neither of the
  // other two kinds and the answer is false.
  return contract ? contractRights(user, contract).editContract : item === 'sign' || (item === 'addHouse' && !!houses.get(bizId));
}

function personOf(userId?: number) {
  const person = staff.get(userId);
  // Only the name and the picture are handed out, not the rest of the staff record.
  return person && { userName: person.userName, avatarUrl: person.avatarUrl };
}

function stepRow({ status, userId, time, auditorIds }: Step) {
  // A waiting step lists everybody who may decide; approvers without a staff record are dropped.
  if (!status) return { status, progressInstAuditorList: auditorIds.flatMap((auditorId) => personOf(auditorId) ?? []) };
  if (status === -2) return { status, revokeUser: personOf(userId), revokeTimeString: inMinutes(time) };
  return { status, auditUser: personOf(userId), auditTimeString: inMinutes(time) };
}

export function progressFor(user: Staff, approval: Approval) {
  const { progressId, status, applyUserId, createTime, steps } = approval;
  const step = currentStep(approval);
  // If the second of three steps was rejected, this holds the first two. The third is listed only
  // while the approval is still waiting.
  const reached = steps.slice(0, steps.indexOf(step) + 1);
  const isApplicant = applyUserId === user.userId;
  // `auditProgressInstStepStatus` is the user's own latest result: whoever passed step one sees 1
  // while step two waits. Users who approve none of the reached steps get the status of the whole
  // approval.
  return {
    progressId,
    status,
    curStepId: stepIdOf(approval),
    auditProgressInstStepStatus: reached.filter(({ auditorIds }) => auditorIds.includes(user.userId)).at(-1)?.status ?? status,
    canAudit: waitsFor(user, approval),
    canRevoke: isApplicant && !status,
    canEdit: isApplicant && isEditable(user, approval),
    applyUser: personOf(applyUserId),
    createTimeString: inMinutes(createTime),
    ...(status === -1 && { auditUserName: personOf(step.userId)?.userName, auditResult: step.reason }),
    progressInstStepList: (status ? reached : steps).map(stepRow),
  };
}
