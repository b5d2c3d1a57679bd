import type { Filing } from '../audit/approvals';
import { custs } from '../cust/custs';
import { custLogs, logCust } from '../cust/logs';
import { houses } from '../house/houses';
import { houseLogs, logHouse } from '../house/logs';
import { staff } from '../staff/staff';
import { describeLook, lookCodes, looks, namesOf, type Look } from './looks';
import type { LookProof } from './seedProofs';

/** A viewing takes effect: for each home it adds an entry to the customer's log and to the listing's log. */
export function recordLook(look: Look) {
  const { lookId, lookDate, lookTime, lookConfirm, lookRating } = look;
  const [user, cust] = [staff.get(look.userId), custs.get(look.custId)];
  if (!user || !cust) return;
  const { custId, custName, remark } = cust;
  const urls = (type: number) => look.lookFiles.filter((file) => file.type === type).map(({ url }) => url);
  const told = { lookId, lookDate, lookTime, lookConfirm, lookRating, lookImg: urls(1).join(), lookVideo: urls(2) };

  for (const { houseId, houseBizType, content, accompanyUserId } of look.lookHouses) {
    const entry = { ...told, accompanyUserName: namesOf(user, accompanyUserId) };
    logCust(user, custId, '带看', content, { ...entry, houseId, houseBizType });
    const house = houseBizType === 2 && houses.get(houseId);
    if (!house) continue;
    house.lookCount = (house.lookCount ?? 0) + 1;
    logHouse(user, houseId, '带看', content, { ...entry, custId, custName, remark });
  }
}

/** The approval of a viewing, for companies that want one. */
export const approvalOf = (look: Look): Filing => ({
  bizType: lookCodes[custs.get(look.custId)!.bizType],
  bizId: look.lookId,
  auditData: describeLook(staff.get(look.userId)!, look),
  apply: () => recordLook(look),
});

export const seedLookApprovals = () =>
  looks
    .all()
    .flatMap((look) =>
      look.seededAs === undefined
        ? []
        : { ...approvalOf(look), applyUserId: look.userId, createTime: look.createTime, status: look.seededAs },
    );

/** Stores the customer's confirmation or rating in the viewing and in all its log entries. */
export function addProof(look: Look, proof: LookProof) {
  const isOfLook = ({ lookId }: { lookId?: number }) => lookId === look.lookId;
  for (const told of [look, ...houseLogs.find(isOfLook), ...custLogs.find(isOfLook)]) Object.assign(told, proof);
}
