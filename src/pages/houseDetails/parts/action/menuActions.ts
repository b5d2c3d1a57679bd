/*
 * Runs the menu entry that the user picked. `runMenuAction` first looks the entry up in `checked`
 * and, if it is there, asks `assertAudit`; a truthy answer ends the run before anything has
 * changed. Then the entry's function gets the listing and its changes: some call a method of
 * `changes`, the others open a page. Such a page is given loaders from `detail` as event handlers,
 * so that what was edited there can be loaded again here.
 */
import { open } from '@/app/stack';
import { useCustList } from '@/modules/custList';
import { $log } from '@/utils/aliLog';
import { assertAudit } from '@/utils/assertAudit';
import type { CheckedOperation } from '@/services/audit/auditType';
import type { HouseDetail } from '../houseDetail';
import { editPortalTexts } from '../subPages';
import type { HouseChanges } from './changes';

/**
 * Every entry is called with both arguments, and takes only what it needs from them.
 */
type Run = (detail: HouseDetail, changes: HouseChanges) => unknown;

const pages = '/pages/houseDetails';

/** What each entry of the menu does: it changes the listing, or opens a page that does. */
const actions = {
  writeNotice: ({ houseId: bizId, serviceUser, currentUser }) =>
    open(`${pages}/addNotice/index`, {}, { send: { initData: { bizType: '房源', bizId, serviceUser, currentUser } } }),
  // A viewing is also a log entry, so this handler counts the customers again besides marking the
  // follow-ups as changed.
  lookLog: ({ houseId, initFollowLogs }) => open(`${pages}/manageLook/takeLook/index`, { houseId }, { on: { initFollowLogs } }),
  setTop: (_, { setHouseTop }) => setHouseTop(),
  cancelTop: (_, { cancelHouseTop }) => cancelHouseTop(),
  jointSale: ({ houseId, serviceUser, initHouseDetail }) =>
    open(`${pages}/manageJoint/editJointSale/index`, { houseId }, { on: { update: initHouseDetail }, send: { initData: serviceUser } }),
  editHouse: ({ houseId, house: { bizType, houseType }, initHouseDetail }) =>
    open('/pages/houseEdit/index', { bizType, houseType, houseId, from: '编辑房源' }, { on: { save: initHouseDetail } }),
  editOwner: (_, { editOwner }) => editOwner(),
  editImages({ houseId, house: { bizType }, initHouseImg, onUpdateImg }) {
    $log({ type: 4, action: 'click' });
    open(`${pages}/managePic/editImage/index`, { houseId, bizType }, { on: { initHouseImg, updateImg: onUpdateImg } });
  },
  // Pictures and videos hand over `initHouseImg`, which loads the media lists alone and leaves the
  // record as it is.
  editVideo: ({ houseId, house: { bizType }, initHouseImg }) =>
    open(`${pages}/editVideo/index`, { houseId, bizType }, { on: { initHouseImg } }),
  editPortalDesc: editPortalTexts,

  turnToPublic: (_, { changeOpenType }) => changeOpenType('公盘'),
  turnToPrivate: (_, { changeOpenType }) => changeOpenType('私盘'),
  turnToRush: (_, { changeOpenType }) => changeOpenType('抢盘'),
  turnToValid: (_, { turnValid }) => turnValid(),
  // The sub-status of the listing travels as `invalidType`, together with the reason recorded so
  // far.
  invalidReason: ({ houseId, house: { bizType, subStatus: invalidType, invalidReason }, initHouseDetail }) =>
    open(
      `${pages}/invalidReason/index`,
      {},
      { on: { initHouseDetail }, send: { initData: { houseId, bizType, invalidType, invalidReason } } },
    ),
  turnToInvalid: ({ houseId, house: { bizType }, initHouseDetail }) =>
    open(`${pages}/turnInvalid/index`, { houseId, bizType }, { on: { initHouseDetail } }),

  moveHouse: ({ initHouseDetail }) => open(`${pages}/searchAgent/index`, { type: 1 }, { on: { initHouseDetail } }),
  // Opens the editor for the opposite business: 'sell' becomes 'rent', and anything else becomes
  // 'sell'. The id goes along as `convertId` and not as `houseId`, which is how `editHouse` names
  // the listing to be edited.
  changeBizType: ({ houseId: convertId, house: { bizType, houseType }, initHouseDetail }) =>
    open(
      '/pages/houseEdit/index',
      { bizType: bizType === 'sell' ? 'rent' : 'sell', houseType, convertId },
      { on: { save: initHouseDetail } },
    ),
  setSeal: ({ houseId, initHouseDetail }) => open(`${pages}/manageSeal/setSeal/index`, { houseId }, { on: { initHouseDetail } }),
  cacelSeal: ({ houseId, initHouseDetail }) => open(`${pages}/manageSeal/cancelSeal/index`, { houseId }, { on: { initHouseDetail } }),
  aloneLook: ({ houseId, initFollowLogs }) => open(`${pages}/manageLook/aloneLook/index`, { houseId }, { on: { initFollowLogs } }),
  interview: ({ houseId: bizId, initFollowLogs }) =>
    open('/pages/interview/interview', { type: 1, bizId }, { on: { update: initFollowLogs } }),
  searchCust({ house: { bizType, houseType: custType, district, price, priceUnit, area, room, floor } }) {
    // Turns the listing into a search for matching customers, so the business is seen from the
    // other side: a listing for sale looks for 'buy', any other for 'findRent'. The use of the
    // house serves as the customer type.
    const condition = {
      bizType: bizType === 'sell' ? ('buy' as const) : ('findRent' as const),
      custType,
      district,
      price,
      priceUnit,
      area,
      room,
      floor,
    };
    // The list page opens from the callback, so the condition is handed over before the page is.
    useCustList().setListCondition({ condition, callback: () => void open('/pages/custList/index') });
  },
  delHouse: (_, { deleteHouse }) => deleteHouse(),
} satisfies Record<string, Run>;

/**
 * Taken from the keys themselves, which `satisfies` keeps exact. The menu's rows must therefore
 * use the same spelling, `cacelSeal` included.
 */
export type MenuAction = keyof typeof actions;

/** Before these, the app asks the approval service whether they may start. The value is the service's name for the operation. */
const checked: Partial<Record<MenuAction, CheckedOperation>> = {
  editVideo: '视频',
  editImages: '图片',
  turnToInvalid: '转无效',
  turnToValid: '转有效',
  turnToPublic: '转公盘',
  turnToPrivate: '转私盘',
  setSeal: '设为封盘',
};

export async function runMenuAction(type: MenuAction, detail: HouseDetail, changes: HouseChanges) {
  const operation = checked[type];
  // Entries that aren't in `checked`, such as `turnToRush` or `delHouse`, skip this question and
  // run at once.
  if (operation && (await assertAudit(operation, detail.houseId, detail.house.bizType))) return;
  await (actions[type] as Run)(detail, changes);
}
