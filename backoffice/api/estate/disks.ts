/*
 * Lets staff browse their company's data disks, search the owners in them and call those owners.
 * Every route passes through disksOf, which checks the viewing right and keeps to the user's own
 * company; owner routes add diskIn and ownerIn on top. Owner details carry a masked number, and
 * the real one needs a further right.
 */
import { now } from '../../frame/dates';
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { masked, placeCall } from '../../world/call/virtualCalls';
import { diskOwners, disks, type Disk } from '../../world/estate/disks';
import { sectionOf } from '../../world/estate/sections';
import { may } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

function disksOf(user: Staff) {
  must(may(user, 'viewSectionDisk'), '你没有查看资料盘的权限', 80);
  return disks.find(({ corpId }) => corpId === user.corpId);
}

/**
 * Searches only the disks the user may view, so another company's id gets the same answer as a
 * deleted disk.
 */
const diskIn = ({ user, data }: Call) =>
  must(
    disksOf(user).find(({ sectionDiskId }) => sectionDiskId === Number(data.sectionDiskId)),
    '该资料盘已被删除',
  );

/**
 * The call must send the owner's id together with that of the disk holding them. Calling diskIn
 * here also applies its checks to every owner route, even for an unknown owner.
 */
function ownerIn(call: Call) {
  const owner = diskOwners.get(call.data.sectionOwnerId);
  return must(owner?.sectionDiskId === diskIn(call).sectionDiskId && owner, '该资料不存在');
}

function diskRow({ sectionDiskId, sectionId }: Disk) {
  const { sectionName, district, zone } = sectionOf(sectionId);
  return { sectionDiskId, sectionName, district, zone, deleteFlag: 0 };
}

/**
 * Decides both whether the screen offers the real number and whether the server hands it out.
 */
const seesNumbers = (user: Staff) => may(user, 'viewSealHouse');

/** Data disks. Their owners are called through privacy numbers. */
export default endpoints({
  '/section/list-section-disk.json': ({ data, user }) => ok({ data: pageOf(disksOf(user).map(diskRow), data) }),

  // The search ignores phone numbers. Otherwise somebody could find them out digit by digit.
  '/section/init-section-owner.json': (call) => {
    const { sectionDiskId } = diskIn(call);
    // A missing or blank text becomes '', which every owner matches, so the whole disk is
    // returned.
    const text = String(call.data.searchContent ?? '').trim();
    const found = diskOwners
      .find((owner) => owner.sectionDiskId === sectionDiskId)
      .filter(({ ownerName, doorplate, layout, remark = '' }) =>
        [ownerName, doorplate, layout, remark].some((told) => told.includes(text)),
      );
    return ok({ sectionOwnerIdList: found.map(({ sectionOwnerId }) => sectionOwnerId) });
  },

  '/section/get-section-owner.json': (call) => {
    const owner = ownerIn(call);
    // The masked number must come after the spread, or the real one from the owner would replace
    // it.
    return ok({
      data: { ...owner, tel: masked(owner.tel), sectionName: diskRow(diskIn(call)).sectionName },
      virtualTelStatus: 1,
      virtualTelShowOwnerTel: false,
      viewRealTel: seesNumbers(call.user),
      currentTel: call.user.tel,
    });
  },

  '/section/get-real-section-owner.json': (call) => {
    const { ownerName, tel } = ownerIn(call);
    // Checked again here, because viewRealTel only tells the screen what to offer.
    must(seesNumbers(call.user), '你没有查看真实号码的权限');
    return ok({ data: [{ name: ownerName, tel }] });
  },

  '/virtualTel/get-section-owner-virtual-tel.json': (call) => {
    const owner = ownerIn(call);
    // A missing caller becomes '' and is refused before any call is placed.
    const answer = placeCall(call.user, owner.tel, must(String(call.data.caller ?? ''), '请选择主叫号码'));
    // The call time is set only if the answer holds data with a type; other answers leave the
    // previous time as it was.
    if ('data' in answer && 'type' in (answer.data as object)) owner.callTime = now();
    return answer;
  },
});
