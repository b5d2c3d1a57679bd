/*
 * Reshapes the detail reply into one record with the listing, the rights, the people and defaults
 * for members that may be absent. `authOf` takes as a right each member of the reply not named in
 * `others`, so a new member lands in `houseAuth` unless it is added there.
 */
import { houseRoles, type House, type HouseAuth, type HouseDetailReply, type HouseRole, type RolePerson } from '@/services/house/record';

/** A reply that contains the listing. */
type DetailReply = HouseDetailReply & Required<Pick<HouseDetailReply, 'house'>>;

/** The members of the reply that are not rights. */
const others = new Set([
  ...['ok', 'code', 'house', 'corpName', 'fieldMap', 'houseSealLog', 'keyUser', 'trustUser', 'createUser', 'serviceUser'],
  ...['houseImgUser', 'validateUser', 'houseVideoUser', 'currentUser', 'dutyUserInfo', 'currentUserId'],
]);

/**
 * The derived flags are written after the copied members and replace those of the same name, so
 * `showOwner` from the reply has no effect.
 */
function authOf(reply: DetailReply): HouseAuth {
  const { house, dutyUserInfo, usePublicMode, usePrivateMode, useRushMode } = reply;
  // A sealed listing stays hidden unless `viewSealHouse` is truthy; a missing flag counts as a
  // refusal.
  const hidden = !!dutyUserInfo && !reply.viewSealHouse;
  // Spreading false adds nothing, so `editHouseOtherInfo` keeps the value of the reply unless the
  // listing is hidden. `singleType` is also true when none of the three modes is on.
  return {
    ...Object.fromEntries(Object.entries(reply).filter(([name]) => !others.has(name))),
    showType: !!house.trustType && house.trustType !== '无委托书' && !!house.trustTimeRemain && !house.trustTimeRemain.includes('起'),
    isSeal: !!dutyUserInfo,
    showOwner: !hidden,
    ...(hidden && { editHouseOtherInfo: false }),
    singleType: [usePublicMode, usePrivateMode, useRushMode].filter(Boolean).length <= 1,
    pureType: false,
  };
}

/** "89m²+?m²": an area that was not given shows as "?". */
export const areasText = (multiArea: string | undefined, unit: string) =>
  (multiArea ?? '')
    .split(',')
    .map((area) => (multiArea && !area ? '?' : area))
    .join(`${unit}+`) + unit;

/**
 * Goes through the known roles, not the reply, so each role has an entry. Spreading an absent
 * person is allowed and leaves just `userType`, which is written last and replaces one sent with
 * the person.
 */
const peopleOf = (reply: HouseDetailReply) =>
  Object.fromEntries(Object.entries(houseRoles).map(([role, userType]) => [role, { ...reply[role as HouseRole], userType }])) as Record<
    HouseRole,
    RolePerson
  >;

/**
 * `housePoint` is added only when the reply has one, since an undefined here would overwrite the
 * value in `house`. A `multiArea` of "80,,42.5" becomes "80m²+?m²+42.5m²".
 */
const houseOf = ({ house, housePoint, enableCommercialHouseSectionMode }: DetailReply): House => ({
  ...house,
  enableCommercialHouseSectionMode,
  multiAreaStr: areasText(house.multiArea, 'm²'),
  ...(housePoint != null && { housePoint }),
});

/** The detail reply as the page and its blocks read it. */
export const recordOf = (reply: DetailReply) => ({
  house: houseOf(reply),
  houseAuth: authOf(reply),
  ...peopleOf(reply),
  currentUser: { ...reply.currentUser, userId: reply.currentUserId },
  dutyUser: reply.dutyUserInfo,
  houseSealLog: reply.houseSealLog,
  corpName: reply.corpName,
  fieldMap: reply.fieldMap ?? {},
  customFields: reply.customFields ?? [],
  customFieldMap: reply.customFieldMap ?? {},
  hasFczc: reply.hasFczc ?? false,
  virtualTelStatus: reply.virtualTelStatus ?? 0,
  negotiatorAdjustment: reply.negotiatorAdjustment ?? 0,
  downLoadNoWatermarkImg: reply.downLoadNoWatermarkImg ?? false,
  downloadHouseVideo: reply.downloadHouseVideo ?? false,
  mlsHouseInfo: reply.mlsHouseInfo ?? null,
});

/**
 * Derived from the function, so a member added to `recordOf` is part of the type at once.
 */
export type HouseRecord = ReturnType<typeof recordOf>;
