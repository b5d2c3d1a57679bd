/*
 * Shows the owners of a listing for editing, finds listings that share their phone numbers, and
 * saves a new list of owners. On saving, the sent list is merged with the stored one according to
 * the user's rights, tested for repeated listings, and then passed to changeHouse. Reading and
 * saving both depend on isProtected: a number that was masked on the way out is taken from the
 * store on the way back, so the mask never replaces it.
 */
import { endpoints, json, must, ok, refuse, type Call } from '../../frame/endpoints';
import { needsApproval } from '../../world/audit/approvals';
import { changeHouse, houseOf } from '../../world/house/changes';
import { isOn } from '../../world/corp/configs';
import { logHouse } from '../../world/house/logs';
import { entrustedBy, entrustedRow } from '../../world/house/repeats';
import { houseRights } from '../../world/house/rights';
import { houseRow } from '../../world/house/rows';
import type { House } from '../../world/house/houses';
import { ownerFollowUpRule, ownerRefusal } from '../../world/house/ownerAccess';
import { checkOwner, fieldsOf, isProtected, numbersOf, type SentOwner } from '../../world/house/ownerRules';
import { owners, ownersOf, type Owner } from '../../world/house/owners';
import { recordingOf } from '../../world/call/recordings';
import type { Staff } from '../../world/staff/staff';
import { viewGuarded } from '../../world/house/guardedViews';
import { masked } from '../../world/call/virtualCalls';

/** The same owner offers the same kind of home in the same estate twice: most likely it is one listing entered again. */
const isRepeatOf = (house: House) => (other: House) =>
  !!house.sectionId && (['sectionId', 'bizType', 'houseType', 'status'] as const).every((field) => other[field] === house[field]);

/** The new list of owners, with only those changes that the user may make. */
function nextOwners(user: Staff, house: House, sent: SentOwner[]): SentOwner[] {
  const { editHouseOwnerInfo, addHouseOwnerInfo } = houseRights(user, house);
  const former = ownersOf(house.houseId);
  const isKept = ({ ownerId }: Owner) => sent.some((owner) => owner.ownerId === ownerId);
  // An owner absent from the sent list counts as deleted, and deleting takes the edit right.
  must(editHouseOwnerInfo || former.every(isKept), '你没有删除业主的权限');
  return sent.map((owner) => {
    // Without an ownerId the entry is a new owner. An id that is no longer stored means the list
    // has changed since it was opened, so the user must start again.
    const known =
      owner.ownerId &&
      must(
        former.find(({ ownerId }) => ownerId === owner.ownerId),
        '业主信息已变更，请重新打开',
      );
    // Changes by a user who may only add are dropped without an error, so that user can send the
    // whole list back along with a new owner.
    if (known && !editHouseOwnerInfo) return known;
    must(known || addHouseOwnerInfo, '你没有新增业主的权限');
    // The client received only a masked number for a protected owner, so whatever it sends back is
    // ignored.
    const tel = known && isProtected(user, house) ? known.tel : owner.tel;
    // Stored fields come first and checked ones override them.
    return { ...(known || {}), ...checkOwner(house, { ...owner, tel }, known ? known.tel : undefined) };
  });
}

function storeOwners({ houseId }: House, next: SentOwner[]) {
  // The whole list is replaced. Known owners are added again under their former id, and the order
  // of the new list becomes the order of storing.
  for (const { ownerId } of ownersOf(houseId)) owners.remove(ownerId);
  for (const { ownerName = '', tel = '', ownerId } of next) owners.add({ ownerId, houseId, ownerName, tel });
}

/**
 * Leaves out the ids, so the audit data holds just names and numbers.
 */
const told = (list: SentOwner[]) => list.map(({ ownerName, tel }) => ({ ownerName, tel }));

/** Changing the owners of a listing. */
export default endpoints({
  '/house/get-init-data-for-edit-house-owner.json': ({ data, user }: Call<{ token?: string }>) => {
    const house = houseOf(user, data.houseId);
    const { editOwner, addHouseOwnerInfo, editHouseOwnerInfo } = houseRights(user, house);
    must(editOwner, '你没有编辑业主信息的权限');
    const refused = ownerRefusal(user, house);
    if (refused) return refused;
    // The client sends the token back with its next request, where it is passed in again as
    // data.token.
    const { shown, status: followType, token } = viewGuarded(user, house.houseId, ownerFollowUpRule(user, house), data.token);
    // Until the view is granted, the answer carries only the follow-up state and the token, and no
    // view is logged.
    if (!shown) return ok({ data: { followType, token } });
    logHouse(user, house.houseId, '查看业主', '查看了业主信息');
    const hidden = isProtected(user, house);
    return ok({
      data: {
        followType,
        token,
        addHouseOwnerInfo,
        editHouseOwnerInfo,
        editOwnerNeedAudit: needsApproval(`house${house.bizType === 'sell' ? 'Sell' : 'Rent'}EditOwner`),
        enableOwnerTelLimit: isOn(user.corpId, '业主电话须为固话或手机号'),
        bizType: house.bizType,
        houseType: house.houseType,
        fieldMap: fieldsOf(house),
        ownerList: ownersOf(house.houseId).map(({ ownerId, ownerName, tel }) => ({
          ownerId,
          ownerName,
          tel: hidden ? masked(tel) : tel,
          protected: hidden,
        })),
      },
    });
  },

  '/house/getRepeatHouse-by-tel': json(({ data, user }: Call<{ telList?: string[] }>) => {
    const repeated = entrustedBy(
      user,
      (data.telList ?? []).flatMap((tel: string) => numbersOf({ tel })),
      data.houseId,
    );
    // A hit is reported as a refusal that carries the listings. This covers all listings found for
    // the numbers, while saving refuses only those that isRepeatOf accepts, so a hit here can
    // still be saved.
    return repeated.length ? refuse('', 0, { repeatHouseList: repeated.map(entrustedRow(user)) }) : ok();
  }),

  '/house/edit-house-owner-info.json': json(({ data, user }: Call<{ ownerList?: SentOwner[] }>) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).editOwner, '你没有编辑业主信息的权限');
    // An empty list is refused, so an edit cannot leave the listing without owners.
    const next = nextOwners(user, house, must(!!data.ownerList?.length && data.ownerList, '请填写业主信息'));
    // Works on the merged list, so protected owners are compared by their real numbers. A listing
    // without a sectionId is never taken as repeated.
    const repeated = entrustedBy(user, next.flatMap(numbersOf), house.houseId).filter(isRepeatOf(house));
    if (repeated.length) return refuse('房源已重复', 118, { data: { repeatHouseList: repeated.map(entrustedRow(user)) } });

    const remark = String(data.remark ?? '').slice(0, 99);
    const recording = recordingOf(user, house.houseId, data);
    // The old owners are copied into the audit data now, because apply removes them.
    changeHouse(user, house, 'EditOwner', {
      auditData: {
        house: houseRow(house),
        editHouseOwner: { oldOwnerList: told(ownersOf(house.houseId)), ownerList: told(next), remark },
        recording,
      },
      apply() {
        storeOwners(house, next);
        logHouse(user, house.houseId, '编辑业主', '编辑了业主信息', { extData: { recording, remark } });
      },
    });
    return ok();
  }),
});
