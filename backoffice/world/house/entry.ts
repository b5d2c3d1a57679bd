/*
 * Takes a listing from the form to the market. A claim settles the kind and the open type, checks
 * the owners, lays the sent fields over a blank listing, refuses repeats and only then stores
 * anything. The stored listing stays "抢占中" until its release puts it up, saves it as a draft or
 * files it for approval. Edits can use the same merge, since it compares the former listing with
 * the new one to decide which dependent fields to refresh.
 */
import { now } from '../../frame/dates';
import { must, type Fields } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { needsApproval, pendingApproval } from '../audit/approvals';
import { fileApproval, withdraw } from '../audit/filing';
import { isOn } from '../corp/configs';
import { homeCity } from '../estate/places';
import { schoolsNear } from '../estate/schools';
import { sectionNamed } from '../estate/sections';
import { may } from '../staff/rights';
import type { Staff } from '../staff/staff';
import { fieldMapOf } from './fields';
import { flags, houses, numbers, texts, type BizType, type House, type HouseType, type OpenType } from './houses';
import { logHouse } from './logs';
import { checkOwner, numbersOf, type SentOwner } from './ownerRules';
import { owners } from './owners';
import { refuseHoarding } from './privateQuota';
import { isPlacedByAddress, repeatsOf } from './repeats';
import { houseRow } from './rows';

export type Kind = Pick<House, 'corpId' | 'bizType' | 'houseType'>;

const uses = ['住宅', '别墅', '写字楼', '商铺', '厂房', '仓库', '车位', '土地'];

/** The kind of listing that a call wants to add, if the user may. */
export function kindToAdd(user: Staff, { bizType, houseType }: Fields): Kind {
  // A business transfer is stored as a shop, so the rights check and the form fields treat it like
  // any other shop.
  const use = houseType === '生意转让' ? '商铺' : houseType;
  must(['sell', 'rent'].includes(textOf(bizType)) && uses.includes(textOf(use)), '请选择房源类型');
  must(may(user, bizType === 'sell' ? 'addSellHouse' : 'addRentHouse'), '你没有新增房源的权限');
  return { corpId: user.corpId, bizType: bizType as BizType, houseType: use as HouseType };
}

/**
 * The order matters: a claim that names no open type gets the first one that is switched on, so 公盘
 * comes before 私盘 and 抢盘.
 */
export const openTypesOf = (corpId: number) => (['公盘', '私盘', '抢盘'] as const).filter((type) => isOn(corpId, `是否启用${type}`));

export const isReviewed = ({ bizType }: Kind) => needsApproval(`house${bizType === 'sell' ? 'Sell' : 'Rent'}TurnOpenType`);

/** Not on the market yet: claimed, or saved for later. */
export const isDraft = ({ status }: House) => status === '抢占中' || status === '暂存';

/** The fields of a listing that its form has. */
export const formFields = ({ bizType, houseType }: Kind) => [
  ...Object.keys(fieldMapOf(bizType, [houseType])).filter((field) => field !== 'openType' && known.has(field)),
  ...['priceUnit', 'seatMin', 'seatMax', 'multiArea'],
];

const figures = new Set<string>([...numbers, 'price', 'area']);
const answers = new Set<string>(flags);
/**
 * Form fields outside this set, such as the owner's name and phone, never reach the listing;
 * owners are kept in their own table.
 */
const known = new Set<string>([...figures, ...answers, ...texts, 'level', 'section', 'district', 'zone', 'address']);

function storedValue(field: string, value: unknown) {
  // An emptied field becomes undefined but keeps its key, so the merge overwrites the old value. A
  // field that was not sent has no key at all and changes nothing.
  if (value === null || value === '') return undefined;
  if (answers.has(field)) return value === true || value === '1';
  return figures.has(field) ? must(Number.isFinite(Number(value)) && Number(value), '请输入正确的数字') : String(value);
}

/** The fields of a listing that a save sends. The others stay as they are. */
export function sentFields(kind: Kind, data: Fields): Partial<House> {
  const named = formFields(kind).filter((field) => data[field] !== undefined);
  return Object.fromEntries(named.map((field) => [field, storedValue(field, data[field])]));
}

/** The place and the schools of an estate, from the dictionary. */
function surroundings({ corpId, section }: House) {
  const estate = sectionNamed(section);
  // Without a dictionary entry the name passes only if the company allows typed names. The listing
  // then loses its sectionId, and its district, zone and address become blank.
  must(estate || isOn(corpId, '录入房源时小区名称是否允许手工录入'), '楼盘字典中没有该小区');
  const { sectionId, district = '', zone = '', address = '' } = estate ?? {};
  return {
    sectionId,
    district,
    zone,
    address,
    schools: schoolsNear(zone)
      .map(({ name }) => name)
      .join(','),
  };
}

/** The listing with these new fields, and with the fields that depend on them. */
export function withFields(former: House, fields: Partial<House>): House {
  const house = { ...former, ...fields };
  // Listings placed by address need a district and an address and skip the dictionary. For the
  // others the dictionary is read only when the estate name changes; a new listing starts with a
  // blank name, so it is looked up too.
  if (isPlacedByAddress(house.corpId, house.houseType)) must(house.district && house.address, '请填写区域和地址');
  else if (must(house.section, '请输入小区') !== former.section) Object.assign(house, surroundings(house));
  // multiArea belongs to the former door, so a new door drops it unless the same save sends one.
  if (house.cell !== former.cell) house.multiArea = fields.multiArea;
  if (!house.blockNo) house.blockName = undefined;
  if (!house.unitNo) house.unitName = undefined;
  // The sale price is in 万: 200 for an area of 80 gives 2,000,000 / 80 = 25,000. A blank area is
  // skipped, as it would divide by zero.
  if (house.bizType === 'sell' && house.area) house.unitPrice = Math.round((house.price * 10_000) / house.area);
  return house;
}

export const refuseRepeat = (house: House, tels: string[], stored?: House) =>
  must(!repeatsOf({ ...house, tels }, stored).length, '已有同事录入过相同房源');

function openTypeFor(user: Staff, wanted: unknown): OpenType {
  const offered = openTypesOf(user.corpId);
  const openType = must(wanted ? offered.find((type) => type === wanted) : offered[0], `公司未启用${wanted || '盘别'}`);
  if (openType === '私盘') refuseHoarding(user.userId);
  return openType;
}

/** Stores a new listing as claimed; `release` puts it on the market. */
export function claimHouse(user: Staff, kind: Kind, data: Fields, ownerList: SentOwner[]) {
  const openType = openTypeFor(user, data.openType);
  const checked = must(ownerList.length > 0 && ownerList, '请填写业主信息').map((owner) => checkOwner(kind, owner));
  // Owners count too: if the highest listing is 120 but an owner row names 123, the new id is 124,
  // so the new listing cannot inherit that owner.
  const houseId = Math.max(...houses.all().map((house) => house.houseId), ...owners.all().map((owner) => owner.houseId)) + 1;
  const time = now();
  const blank: House = {
    ...kind,
    houseId,
    houseNo: houseId,
    cityId: homeCity,
    subType: textOf(data.subType) || undefined,
    status: '抢占中',
    openType,
    level: '',
    section: '',
    district: '',
    zone: '',
    address: '',
    price: 0,
    priceUnit: kind.bizType === 'sell' ? '万' : '元/月',
    area: 0,
    keyStatus: '无',
    lookType: '预约',
    trustType: '无委托书',
    top: 0,
    seal: false,
    vrStatus: 0,
    videoStatus: 0,
    lookCount: 0,
    createUserId: user.userId,
    serviceUserId: openType === '抢盘' ? undefined : user.userId,
    createTime: time,
    hangTime: time,
    priceTime: time,
    serviceFollowTime: time,
    followTime: time,
  };
  // The repeat check needs the completed listing and the checked phone numbers, and it comes
  // before the first write, so a refused claim leaves no owner rows behind.
  const house = withFields(blank, sentFields(kind, data));
  refuseRepeat(house, checked.flatMap(numbersOf));
  for (const owner of checked) owners.add({ houseId, ...owner });
  return houses.add(house);
}

function putUp(user: Staff, { houseId }: House) {
  houses.update(houseId, { status: '有效', hangTime: now() });
  logHouse(user, houseId, '挂牌', '新增房源');
}

/** A new listing waits for approval. If it is rejected or withdrawn, it becomes a draft again. */
export const newListingFiling = (user: Staff, house: House) => ({
  bizType: house.bizType === 'sell' ? '60' : '70',
  bizId: house.houseId,
  auditData: { house: houseRow(house) },
  apply: () => putUp(user, house),
  release: () => void houses.update(house.houseId, { status: '暂存' }),
});

function fileHouse(user: Staff, house: House) {
  const filing = newListingFiling(user, house);
  const pending = pendingApproval(filing.bizType, filing.bizId);
  // The old filing must be withdrawn before the status is set. Withdrawing turns the listing back
  // into a draft, which would otherwise overwrite "待审核".
  if (pending) withdraw(pending);
  houses.update(house.houseId, { status: '待审核' });
  fileApproval(user, filing);
}

/** Sets the status of a listing after its form was saved. Returns the text that the user sees. */
export function release(user: Staff, house: House, editType: unknown) {
  if (editType === '提交审核') {
    fileHouse(user, house);
    return '已提交审批';
  }
  // A draft whose kind needs approval stays a draft on a plain save; only "提交审核" sends it on.
  // Listings that are no longer drafts keep their status.
  if (isDraft(house) && isReviewed(house)) {
    houses.update(house.houseId, { status: '暂存' });
    return '已暂存';
  }
  if (isDraft(house)) putUp(user, house);
  return '保存成功';
}
