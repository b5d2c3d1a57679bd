/*
 * Gathers the starting data for adding, editing and converting a listing, and a smaller set for
 * the quick add. The three full forms share settingsOf, which joins company switches, field labels
 * and review needs. A stored listing is shaped by onForm and ownerRows before it is sent. Editing
 * sends masked phone numbers, while converting decides by the user's access what to show of owners
 * and door plate.
 */
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { needsApproval } from '../../world/audit/approvals';
import { masked } from '../../world/call/virtualCalls';
import { isOn, switchesOf } from '../../world/corp/configs';
import { sectionNamed, sections } from '../../world/estate/sections';
import { houseFrom } from '../../world/gather/conversion';
import { houseOf } from '../../world/house/changes';
import { customFields, customValuesOf } from '../../world/house/customFields';
import { formFields, isDraft, isReviewed, kindToAdd, openTypesOf, type Kind } from '../../world/house/entry';
import { fieldMapOf } from '../../world/house/fields';
import type { House } from '../../world/house/houses';
import { logHouse } from '../../world/house/logs';
import { ownerRefusal } from '../../world/house/ownerAccess';
import { isProtected } from '../../world/house/ownerRules';
import { ownersOf } from '../../world/house/owners';
import { houseRights, isInCharge } from '../../world/house/rights';
import { may } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

/**
 * Shared by the full form and the quick add, so that both follow the same company rules on estate
 * names and phone numbers.
 */
const companyWays = (corpId: number) => ({
  sectionManual: isOn(corpId, '录入房源时小区名称是否允许手工录入'),
  enableOwnerTelLimit: isOn(corpId, '业主电话须为固话或手机号'),
  enableMultiCell: true,
});

/**
 * A new listing counts as unreleased by default; the edit form passes whether the listing is still
 * a draft. Custom fields go out with required set to false, whatever their own definition says.
 */
function settingsOf(kind: Kind, isUnreleased = true) {
  const { corpId, bizType, houseType } = kind;
  const { enableCommercialHouseSectionMode, minWordOfHouseWriteFollow } = switchesOf(corpId);
  const fieldMap = fieldMapOf(bizType, [houseType]);
  if (houseType === '车位') fieldMap.cell!.fieldName = '车位号';
  // Review on adding concerns a listing only until its release, so a released one shows neither
  // the review notice nor the temporary save.
  const addHouseNeedAudit = isUnreleased && isReviewed(kind);
  return {
    ...companyWays(corpId),
    enableCommercialHouseSectionMode,
    minWordOfHouseWriteFollow,
    addHouseNeedAudit,
    showTmpSave: addHouseNeedAudit,
    fieldMap,
    openTypeInfo: openTypesOf(corpId)
      .map(([first]) => first)
      .join(''),
    customFieldMap: Object.fromEntries(customFields.all().map((custom) => [custom.field, { ...custom, required: false }])),
  };
}

/** A claimed listing has no price and no area yet. The form needs `canRegist` as a text. */
function onForm(house: House): Partial<Record<keyof House, unknown>> {
  // The fixed fields come after the spread and win over the same names in formFields. A price of 0
  // becomes undefined, which leaves the input empty. For canRegist, true gives '1', false gives
  // '0', and undefined stays undefined.
  const { houseId, bizType, houseType, subType, openType, price, area, canRegist } = house;
  return {
    ...Object.fromEntries(formFields(house).map((field) => [field, house[field as keyof House]])),
    houseId,
    bizType,
    houseType,
    subType,
    openType,
    price: price || undefined,
    area: area || undefined,
    canRegist: canRegist === undefined ? undefined : String(Number(canRegist)),
  };
}

/**
 * The protected flag travels with the masked number. When the form comes back, ownersFrom in
 * entry.ts uses it to fetch the real number by ownerId, so both must be sent together.
 */
const ownerRows = (house: House, isHidden: boolean) =>
  ownersOf(house.houseId).map(({ ownerId, ownerName, tel }) => ({
    ownerId,
    ownerName,
    tel: isHidden ? masked(tel) : tel,
    protected: isHidden,
  }));

/** A user must write a follow-up to see the door plate of an "抢盘" listing. */
const plateCosts = (user: Staff, house: House) => house.openType === '抢盘' && !isInCharge(user, house) && !isDraft(house);

/**
 * Used twice when converting: these fields are taken out of the house data, then sent apart as
 * `cell` if the user may see them. A plate field missing here would reach the form unguarded.
 */
const plate = ['blockNo', 'blockName', 'unitNo', 'unitName', 'cell', 'multiArea'] as const;

/** Fields that differ between sale and rent, so they are not copied. */
const terms = ['price', 'priceUnit', 'minPrice', 'buyPrice', 'paymode', 'sellPoint', 'privateRemark'] as const;

function quickAddInit({ data, user }: Call) {
  // The quick add answers with the kind's labels and the open types that the company uses, not
  // with the full settings.
  const { corpId, bizType, houseType } = kindToAdd(user, data);
  const { usePublicMode, usePrivateMode, useRushMode } = switchesOf(corpId);
  // The form fills in blockName and unitName but shows them under the labels of blockNo and
  // unitNo.
  const { blockNo, blockName, unitNo, unitName } = fieldMapOf(bizType, [houseType]);
  return ok({
    openTypeAuth: { usePublicMode, usePrivateMode, useRushMode },
    config: { ...companyWays(corpId), quickAddHouseRequire: '盘别,业主电话,小区,栋座,房号' },
    fieldMap: { blockName: { ...blockName, fieldName: blockNo!.fieldName }, unitName: { ...unitName, fieldName: unitNo!.fieldName } },
    visitSysConfig: may(user, 'visitSysConfig'),
    house: houseFrom(user, data),
  });
}

/** What the listing form and the quick add start from. */
export default endpoints({
  '/house/get-init-data-for-add-house.json': ({ data, user }) => {
    const settings = settingsOf(kindToAdd(user, data));
    const house = houseFrom(user, data);
    // Without a gathered offer there may be no house, and then the section is left out as well.
    return ok({ ...settings, house, section: house && sectionNamed(house.section) });
  },

  '/house/get-init-data-for-edit-house.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const rights = houseRights(user, house);
    must(rights.editHouseOtherInfo, '你没有编辑该房源的权限');
    const { editHouseCellInfo, editHouseSection, editHouseLevel, editHouseMinPrice, viewHouseMinPrice } = rights;
    const { editHouseOwnerInfo, addHouseOwnerInfo, editHousePrivateRemark } = rights;
    // The approval key is houseSellChangePrice for a sale and houseRentChangePrice for any other
    // bizType. Where approval is needed, the price is reported as not editable even to a user who
    // holds the right. A draft is exempt.
    const priceIsReviewed = !isDraft(house) && needsApproval(`house${house.bizType === 'sell' ? 'Sell' : 'Rent'}ChangePrice`);
    return ok({
      ...settingsOf(house, isDraft(house)),
      editHouseCellInfo,
      editHouseSection,
      editHouseLevel,
      editHouseMinPrice,
      viewHouseMinPrice,
      editHouseOwnerInfo,
      addHouseOwnerInfo,
      editHousePrivateRemark,
      editHousePrice: rights.editHousePrice && !priceIsReviewed,
      viewCellForceWriteFollow: plateCosts(user, house),
      section: sections.get(house.sectionId),
      house: { ...onForm(house), ownerList: ownerRows(house, true) },
      customFields: customValuesOf(house.houseId),
    });
  },

  '/house/get-init-data-for-convert-house.json': ({ data, user }) => {
    // This is the kind of the new listing, taken from the request. The source keeps its own
    // bizType, which the answer replaces with this one.
    const kind = kindToAdd(user, data);
    const source = houseOf(user, data.houseId);
    must(houseRights(user, source).changeBizType, '你没有租售互转的权限');
    // Access decides whether owners are sent at all; isProtected later decides whether their
    // numbers are masked.
    const seesOwners = !ownerRefusal(user, source);
    const seesPlate = !plateCosts(user, source);
    // Sending the owners counts as viewing them, so it is logged here, even when the numbers turn
    // out masked.
    if (seesOwners) logHouse(user, source.houseId, '查看业主', '租售互转时查看了业主信息');
    // The status adds 1 for withheld owners and 2 for a withheld plate: 0 means both are shown, 3
    // means neither is.
    return ok({
      ...settingsOf(kind),
      section: sections.get(source.sectionId),
      house: { ...omit(onForm(source), ...plate, ...terms), bizType: kind.bizType },
      ownerList: seesOwners ? ownerRows(source, isProtected(user, source)) : undefined,
      cell: seesPlate ? Object.fromEntries(plate.map((field) => [field, source[field]])) : undefined,
      status: (seesOwners ? 0 : 1) + (seesPlate ? 0 : 2),
      customFields: customValuesOf(source.houseId),
    });
  },

  '/house/xcx-get-quick-add-house-init-data.json': quickAddInit,
  '/gatherData/gather-get-quick-add-house-init-data.json': quickAddInit,
});
