/*
 * Saves listings from the quick add and the full form, and looks up repeats. A new listing goes
 * through the checks first, then claimHouse, and the later steps work on the record that it
 * returns. Both forms can start from a gathered offer, which is tied to the listing once that
 * exists. An edit merges the sent fields into the stored record, checks rights, figures and
 * repeats on the merged result, and only then writes and logs.
 */
import { now } from '../../frame/dates';
import { endpoints, json, must, ok, refuse, type Call, type Fields } from '../../frame/endpoints';
import { convertToHouse, houseFrom, toConvert } from '../../world/gather/conversion';
import { houseOf } from '../../world/house/changes';
import { customFields, setCustomValues } from '../../world/house/customFields';
import { claimHouse, isDraft, kindToAdd, refuseRepeat, release, sentFields, withFields } from '../../world/house/entry';
import { houses, type House } from '../../world/house/houses';
import { imagesOf, replaceImages } from '../../world/house/images';
import { logHouse } from '../../world/house/logs';
import { numbersOf, type SentOwner } from '../../world/house/ownerRules';
import { ownersOf } from '../../world/house/owners';
import { repeatsOf, telsOf } from '../../world/house/repeats';
import { houseRights } from '../../world/house/rights';
import { rowFor } from '../../world/house/rows';
import type { Right } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

/**
 * Each right is paired with the fields it protects. The edit handler compares these fields with
 * the stored ones, so a field that is missing here needs no more than the general edit right.
 */
const guarded: [Right, (keyof House)[]][] = [
  ['editHouseSection', ['section']],
  ['editHouseCellInfo', ['blockNo', 'unitNo', 'cell']],
  ['editHouseLevel', ['level']],
  ['editHousePrice', ['price']],
  ['editHouseMinPrice', ['minPrice']],
  ['editHousePrivateRemark', ['privateRemark']],
];

/**
 * A missing or non-numeric value becomes NaN, and NaN > 0 is false, so it is refused just like
 * zero or a negative number.
 */
function demandFigures({ price, area }: { price?: unknown; area?: unknown }) {
  must(Number(price) > 0, '请输入价格');
  must(Number(area) > 0, '请输入面积');
}

/**
 * Entries with an empty value, or with a field that customFields does not know, are dropped. A
 * form that sends no custom fields stores an empty list.
 */
function storeCustomValues({ houseId }: House, { customFields: sent = [] }: Fields) {
  const isKnown = (field: string) => customFields.first((custom) => custom.field === field);
  setCustomValues(
    houseId,
    (sent as { field: string; value: string }[]).filter(({ field, value }) => value && isKnown(field)),
  );
}

/** Where the form has only a masked phone number, the real one is taken from the copied listing. */
function ownersFrom({ ownerList = [] }: Fields, source?: House): SentOwner[] {
  // Rows are matched by ownerId. A protected row that matches no owner of the source gets an
  // undefined number, so the masked text is not passed on as if it were real.
  const known = source ? ownersOf(source.houseId) : [];
  return (ownerList as (SentOwner & { protected?: boolean })[]).map((owner) =>
    owner.protected ? { ...owner, tel: known.find(({ ownerId }) => ownerId === owner.ownerId)?.tel } : owner,
  );
}

/**
 * Copying a listing takes the same right as switching it between sale and rent.
 */
function sourceOf(user: Staff, houseId: unknown) {
  const source = houseOf(user, houseId);
  must(houseRights(user, source).changeBizType, '你没有租售互转的权限');
  return source;
}

/**
 * Kind '2', which images.ts handles as certificates, is left out of the copy.
 */
function copyPictures(source: House, house: House) {
  for (const kind of ['1', '3', '4']) replaceImages(house, kind, imagesOf(source, [kind]));
  house.houseImg = source.houseImg;
}

/**
 * The former state must be a copy taken before the update. A change from 200 to 190 sets priceTime
 * and logs both prices; a draft does neither.
 */
function logEdit(user: Staff, former: House, { houseId, price, priceUnit }: House) {
  if (isDraft(former)) return;
  // A new unit with the same number counts as a new price too.
  const repriced = price !== former.price || priceUnit !== former.priceUnit;
  if (repriced) houses.update(houseId, { priceTime: now() });
  logHouse(user, houseId, '编辑房源', repriced ? `价格由${former.price}${former.priceUnit}改为${price}${priceUnit}` : '修改了房源信息');
}

/** The saves of the listing form and of the quick add. */
export default endpoints({
  '/house/getRepeatHouse': ({ data, user }: Call<Pick<House, 'bizType' | 'houseType'>>) => {
    // With a houseId the stored numbers are compared and the sent ones ignored. Otherwise commas
    // become '|', so that "a,b" reaches numbersOf as "a|b".
    const stored = data.houseId ? houseOf(user, data.houseId) : undefined;
    const tels = stored ? telsOf(stored.houseId) : numbersOf({ tel: String(data.tels ?? '').replaceAll(',', '|') });
    // corpId comes after the spread, so a company sent by the client cannot widen the search.
    const found = repeatsOf({ ...data, bizType: data.bizType, houseType: data.houseType, corpId: user.corpId, tels }, stored);
    return found.length ? refuse('已有同事录入过相同房源', 0, { houseDetail: found.map((house) => rowFor(user, house)) }) : ok();
  },

  '/house/quick-add-house.json': json(({ data, user }) => {
    const offer = toConvert(user, data);
    // The gathered offer has more fields than the quick add. The listing form shows them later.
    const house = claimHouse(user, kindToAdd(user, data), { ...houseFrom(user, data), ...data }, ownersFrom(data));
    if (offer) convertToHouse(offer, house);
    return ok({ title: '保存成功', houseId: house.houseId });
  }),

  '/house/addHouseStepOne': json(({ data, user }) => {
    const kind = kindToAdd(user, data);
    const source = data.copyHouseId ? sourceOf(user, data.copyHouseId) : undefined;
    const offer = toConvert(user, data);
    // This stands before claimHouse, so a form without price or area is refused before a listing
    // is claimed.
    demandFigures(data);
    const house = claimHouse(user, kind, data, ownersFrom(data, source));
    storeCustomValues(house, data);
    if (source) copyPictures(source, house);
    if (offer) convertToHouse(offer, house);
    // Comes last, when the custom values, the pictures and the converted offer are in place.
    return ok({ title: release(user, house, data.editType), houseId: house.houseId });
  }),

  '/house/editHouseInfo': json(({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const rights = houseRights(user, house);
    must(rights.editHouseOtherInfo, '你没有编辑该房源的权限');
    // The form does not send room counts that the user has cleared.
    const next = withFields(house, sentFields(house, { room: null, hall: null, toilet: null, balcony: null, ...data }));
    for (const [right, fields] of guarded)
      must(rights[right] || fields.every((field) => next[field] === house[field]), '你没有修改该信息的权限');
    demandFigures(next);
    refuseRepeat(next, telsOf(house.houseId), house);

    // logEdit reads the new price from the same house object after the update, so the old values
    // need their own copy.
    const former = { ...house };
    houses.update(house.houseId, next);
    storeCustomValues(house, data);
    logEdit(user, former, house);
    return ok({ title: release(user, house, data.editType), houseId: house.houseId });
  }),
});
