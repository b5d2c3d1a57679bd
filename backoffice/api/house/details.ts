/*
 * Answers the calls behind one listing's page, from the main record to its pictures, pin state,
 * twin and collection. The main call loads the listing itself to give each refusal its own code;
 * the others go through houseOf. The rights from houseAuth are sent to the page and also decide
 * which fields shownHouse withholds. The door plate can be withheld there and fetched by
 * get-cell-info, which applies a follow-up rule and logs the view.
 */
import { endpoints, must, ok, refuse, type Call } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { pick } from '../../frame/pick';
import { words } from '../../frame/words';
import { houseOf } from '../../world/house/changes';
import { collect, collectedBy, uncollect } from '../../world/house/collections';
import { configOf } from '../../world/corp/configs';
import { corps } from '../../world/corp/corps';
import { customFields, customValuesOf } from '../../world/house/customFields';
import { isHidden } from '../../world/corp/emergency';
import { fieldMapOf } from '../../world/house/fields';
import { houseImages } from '../../world/house/images';
import { logHouse } from '../../world/house/logs';
import { houseAuth, houseRights, isInCharge } from '../../world/house/rights';
import { trustTimeRemain } from '../../world/house/rows';
import { houses, withAllFields, type House, type HouseRole } from '../../world/house/houses';
import { jointSales } from '../../world/house/jointSales';
import { lookedCusts } from '../../world/look/looks';
import { profile, profileOf, roleOf, type Staff } from '../../world/staff/staff';
import { viewGuarded, type FollowUpRule } from '../../world/house/guardedViews';

/**
 * Each name plus Id has to be a field of House, as the main call reads keyUserId for keyUser and
 * sends the profile under the name listed here.
 */
const roles: HouseRole[] = [
  ...(['createUser', 'serviceUser', 'keyUser', 'trustUser', 'houseImgUser'] as const),
  ...(['validateUser', 'houseVideoUser', 'photoshootUser', 'VRUser', 'negotiateUser'] as const),
];

/**
 * Serves two purposes: the fields withheld from users who may not see the plate, and the ones that
 * must agree for two listings to be twins.
 */
const plate = ['blockNo', 'blockName', 'unitNo', 'unitName', 'cell'] as const;

/** What the page of a listing does not read: it belongs to lists, to other calls or to the service alone. */
const elsewhere = words(
  'priceCuts lookCount vrStatus videoStatus groupLook top portalTitle portalDesc videoUrl vrUrl',
  'trustNo trustBegin trustEnd trustRemark trustFile trustVideo trustUserId',
  'seal sealReason unsealTime dutyUserId corpId createTime hangTime priceTime serviceFollowTime followTime',
  'createUserId keyUserId houseImgUserId houseVideoUserId',
);

/** The listing as its page shows it, without fields that the user may not see or must ask for. */
function shownHouse(user: Staff, house: House, auth: ReturnType<typeof houseAuth>) {
  // Starts from what is withheld from everyone and adds a group for each right that is lacking.
  // The key password is in the fixed part, so no right brings it into this answer.
  const withheld: (keyof House)[] = [
    ...elsewhere,
    'keyPassword',
    ...(auth.houseDetailShowCellInfo ? [] : plate),
    ...(auth.viewHouseMinPrice ? [] : (['minPrice'] as const)),
    ...(auth.viewHousePrivateRemark ? [] : (['privateRemark'] as const)),
  ];
  // withAllFields runs before omit, so a withheld field is absent from the answer and not filled
  // in again. The hang time is cut to the minute: 2026-03-01 09:30:15 becomes 2026-03-01 09:30.
  return {
    ...omit(withAllFields(house), ...withheld),
    collected: collectedBy(user.userId).has(house.houseId),
    hangTimeStr: house.hangTime.slice(0, 16),
    trustTimeRemain: trustTimeRemain(house),
  };
}

/**
 * Gives undefined for an unsealed listing, or when the duty user has no profile, so the spread in
 * the main call adds no seal keys.
 */
function sealOf({ seal, dutyUserId, unsealTime = '', sealReason = '' }: House) {
  const dutyUserInfo = seal ? profileOf(dutyUserId) : undefined;
  return dutyUserInfo && { dutyUserInfo, houseSealLog: { unsealTime, reason: sealReason, dutyUserName: dutyUserInfo.userName } };
}

/**
 * Null keeps the key in the answer when there is no joint sale.
 */
function jointSaleOf({ houseId }: House) {
  const sale = jointSales.get(houseId);
  return sale ? { ...sale, serviceUserName: profileOf(sale.serviceUserId)?.userName } : null;
}

/** When a user who looks at the door plate must write a follow-up. */
const plateRules: Record<House['openType'], FollowUpRule> = { 公盘: '不需要', 私盘: '查看后', 抢盘: '查看前' };

/**
 * Leaves out the door plate, so the twin's answer does not give away what get-cell-info guards.
 */
const twinFields = words('houseId houseType bizType price priceUnit decoration situation keyStatus keyDeptName lookType');

/**
 * For other kinds, such as land, twinOf returns undefined without searching. For these it wants
 * the same company, kind, section and plate but the other bizType. Two listings that both lack a
 * unit still agree on it.
 */
const twinKinds = new Set<House['houseType']>(['住宅', '别墅', '写字楼', '车位']);

/** The same home, offered for rent instead of for sale, or the other way round. */
const twinOf = (house: House) =>
  twinKinds.has(house.houseType)
    ? houses.first(
        (other) =>
          other.corpId === house.corpId &&
          other.bizType !== house.bizType &&
          other.houseType === house.houseType &&
          other.sectionId === house.sectionId &&
          plate.every((field) => other[field] === house[field]),
      )
    : undefined;

/** How long the pictures of a gathered listing take to arrive. */
const importMs = 8000;

/**
 * Needs both numbers: floor 3 of 18 gives 3/18层, while a missing or zero value gives undefined.
 */
const floorText = ({ floor, totalFloor }: House) => (floor && totalFloor ? `${floor}/${totalFloor}层` : undefined);

/** The page of one second-hand listing. */
export default endpoints({
  '/house/get-house-details-by-id.json': ({ data, user }) => {
    const house = houses.get(must(data.houseId, '缺少房源编号'));
    // The order of these checks decides which code the page gets: a deleted listing first, then
    // one of another company, then hidden, then sealed.
    if (!house) return refuse('该房源已被删除', 98);
    if (house.corpId !== user.corpId) return refuse('你没有查看该房源的权限', 80);
    if (isHidden(house)) return refuse('公司已开启SOS，房源暂不可查看', 80);
    // Only assistants are stopped by a seal. Others get the record together with the seal details
    // from sealOf.
    if (house.seal && roleOf(user).key === 'assistant') return refuse('该房源已被封盘', 94);
    const auth = houseAuth(user, house);
    const fields = fieldMapOf(house.bizType, [house.houseType]);
    return ok({
      ...auth,
      ...Object.fromEntries(roles.map((role) => [role, profileOf(house[`${role}Id`])])),
      ...sealOf(house),
      house: { ...shownHouse(user, house, auth), floorStr: floorText(house) },
      housePoint: house.housePoint ?? null,
      fieldMap: { ...fields, block: fields.blockNo, unit: fields.unitNo },
      customFieldMap: Object.fromEntries(customFields.all().map((custom) => [custom.field, custom])),
      customFields: customValuesOf(house.houseId),
      corpName: corps.get(user.corpId)!.corpName,
      currentUser: profile(user),
      currentUserId: user.userId,
      hasFczc: true,
      virtualTelStatus: 1,
      negotiatorAdjustment: Number(configOf(user.corpId, '议价人降价幅度')),
      enableCheckInfoGuidePricing: true,
      mlsHouseInfo: jointSaleOf(house),
    });
  },

  '/house/getHouseImgList': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    // The types come as one comma-separated string under either name: 1,3,4,5 becomes four
    // entries.
    const asked = String(data.imgType ?? data.imgTypes).split(',');
    const images = houseImages.find((image) => image.houseId === house.houseId && asked.includes(image.imgType));
    // Gives null and not an empty list when no picture of the type was found. A type that was not
    // asked for is null too, because images holds only the requested ones.
    const of = (type: string) => (images.some(({ imgType }) => imgType === type) ? images.filter(({ imgType }) => imgType === type) : null);
    // A request without type 1 is treated as one for the papers: it returns type 2 alone, and an
    // empty list for a user without the right to see them.
    if (!asked.includes('1')) return ok({ cardImg: houseRights(user, house).viewHousePapers ? of('2') : [] });
    return ok({ indoorImg: of('1'), houseTypeImg: of('3'), outdoorImg: of('4'), houseVideo: of('5'), vrUrl: house.vrUrl });
  },

  '/house/check-upload-img.json': ({ data, user }) =>
    ok({ upload: Date.now() - Date.parse(houseOf(user, data.houseId).createTime) > importMs }),

  '/house-top/get-house-set-top-info.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const mayPin = houseRights(user, house).turnHouseToTop;
    // Setting a pin needs the right, a valid listing and no present pin. Cancelling depends on the
    // right alone, so a pinned listing that has become invalid can still be released.
    return ok({
      turnHouseToTop: mayPin && house.status === '有效' && !house.top,
      setTopLevel: house.top,
      cancelHouseToTop: mayPin,
      cancelMsg: mayPin ? '' : '你没有取消该房源置顶的权限',
    });
  },

  '/house/count-recently-look-cust.json': ({ data, user }) =>
    ok({ data: { lookCustCount: lookedCusts(user, houseOf(user, data.houseId).houseId).length } }),

  '/house/get-cell-info.json': ({ data, user }: Call<{ token?: string }>) => {
    const house = houseOf(user, data.houseId);
    // For a sealed listing the seal right alone decides, whatever the open type. Otherwise only 私盘
    // is limited to those in charge, while 公盘 and 抢盘 go on to the follow-up rule.
    const hidden = house.seal ? !houseRights(user, house).viewSealHouse : house.openType === '私盘' && !isInCharge(user, house);
    if (hidden) return refuse('无权查看');
    // The open type picks the rule, and shown is split off because it steers this handler and is
    // not sent on.
    const { shown, ...rule } = viewGuarded(user, house.houseId, plateRules[house.openType], data.token);
    // Without permission to show it yet, the answer carries just the rule and no plate. Nothing is
    // logged, as nothing was seen.
    if (!shown) return ok(rule);
    logHouse(user, house.houseId, '查看门牌号', '查看了门牌号');
    const { blockNo, blockName, unitNo, unitName, cell, zone, district } = house;
    return ok({ ...rule, data: { blockNo, blockName, unitNo, unitName, cell, zone, district } });
  },

  '/house/get-both-sale-and-rent-house.json': ({ data, user }) => {
    const twin = twinOf(houseOf(user, data.houseId));
    // Without a twin the && passes undefined on, so pick is never called on a missing listing.
    return ok({ data: { saleAndRentHouse: twin && pick(twin, ...twinFields) } });
  },

  '/house/collect-house.json': ({ data, user }) => {
    // houseOf runs before collect, so a listing that it refuses is not added to the collection.
    collect(user.userId, houseOf(user, data.houseId).houseId);
    return ok();
  },

  '/house/cancel-collect-house.json': ({ data, user }) => {
    uncollect(user.userId, houseOf(user, data.houseId).houseId);
    return ok();
  },

  '/house/add-download-img-house-log.json': ({ data, user }) => {
    const images = String(must(data.images, '缺少图片'));
    // The number of pictures comes from the commas: a.png,b.png counts as 2. The list itself
    // follows the text after a | in the same log entry.
    logHouse(user, houseOf(user, data.houseId).houseId, '下载图片', `下载了${images.split(',').length}张无水印图片|${images}`);
  },

  '/house/add-download-video-house-log.json': ({ data, user }) => {
    logHouse(user, houseOf(user, data.houseId).houseId, '下载视频', '下载了房源视频');
  },
});
