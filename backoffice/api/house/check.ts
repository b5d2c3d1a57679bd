/*
 * Adds and removes the check information of a listing. Both ways of adding pass through mayAdd, so
 * an existing check has to be removed before another is stored. The online way derives the code
 * from the certificate number after matching the owner, while the manual way stores trimmed-down
 * input. Every successful change is logged on the listing.
 */
import { endpoints, must, ok, refuse } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { houseOf } from '../../world/house/changes';
import { logHouse } from '../../world/house/logs';
import { houseRights } from '../../world/house/rights';
import { houses, type House } from '../../world/house/houses';
import { ownersOf } from '../../world/house/owners';
import { may } from '../../world/staff/rights';
import { roleOf, type Staff } from '../../world/staff/staff';

/** Only brokers and managers have an account at the property registry (房产之窗). */
const isRegistered = (user: Staff) => ['broker', 'manager'].includes(roleOf(user).key);

/**
 * Any one of these five fields makes a listing count as checked. The guide price does not.
 */
const isChecked = (house: House) =>
  !!(house.checkNo || house.houseCheckQrcode || house.ownershipCertType || house.ownershipCertNo || house.ownerCertNo);

function mayAdd(user: Staff, house: House) {
  must(houseRights(user, house).uploadHouseTrust, '你没有该房源的新增核验权限，可联系管理员配置');
  must(!isChecked(house), '该房源已有核验信息，请先删除');
}

/**
 * Blanks all the fields that isChecked reads, so mayAdd accepts a new check afterwards, and drops
 * the guide price along with them.
 */
const none = {
  checkNo: '',
  houseCheckQrcode: '',
  ownershipCertType: '',
  ownershipCertNo: '',
  ownerCertNo: '',
  guidePricing: undefined,
};

/**
 * Null and undefined become an empty string, and longer input is cut at the limit without a
 * refusal.
 */
const text = (value: unknown, most = 200) => String(value ?? '').slice(0, most);

/** The official check of a listing: its code comes from the property registry, or is typed in. */
export default endpoints({
  '/fczc/auth-for-current-user.json': ({ user }) =>
    ok({ data: { hasUser: isRegistered(user), hasRegisAuth: may(user, 'addEditFreezeUser') } }),

  '/fczc/save-house-check-no-online.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    mayAdd(user, house);
    must(isRegistered(user), '你还未注册房产之窗');
    const { landlord, idCardNo, propertyNo } = data;
    must(landlord || idCardNo, '请填写产权人姓名或产权人身份证号');
    // Needs at least four digits between 第 and a closing 号: a text ending in 第12345号 gives 12345,
    // and one ending in 第123号 gives undefined.
    const number = /第(\d{4,})号$/.exec(textOf(propertyNo))?.[1];
    // A name is compared by its first character with the listing's owners, so 周某 fits an owner
    // kept as 周先生. The form of the id number, 17 digits and then a digit or X, counts only when no
    // name was sent.
    const isOwner = landlord
      ? ownersOf(house.houseId).some(({ ownerName }) => ownerName.startsWith(text(landlord).trim().charAt(0)))
      : /^\d{17}[\dX]$/i.test(textOf(idCardNo));
    // A failed lookup is a normal result, sent as ok with succeed false. A missing number decides
    // the message before an owner that does not match.
    if (!number || !isOwner) return ok({ data: { succeed: false, message: number ? '产权人信息与产权证不符' : '未查询到该产权证' } });
    // Pads to eight digits: 12345 becomes 350200012345. Longer numbers are kept whole.
    const checkNo = `3502${number.padStart(8, '0')}`;
    houses.update(house.houseId, { checkNo, houseCheckQrcode: `/files/qrcode/${checkNo}.png` });
    logHouse(user, house.houseId, '房源核验', `在线获取核验码：${checkNo}`);
    return ok({ data: { succeed: true } });
  },

  '/house/save-check-info.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    mayAdd(user, house);
    // An empty price may be left out. Text such as abc turns into NaN, for which > 0 is false, so
    // the negated test refuses it too.
    if (data.guidePricing && !(Number(data.guidePricing) > 0)) return refuse('核验价请输入数字');
    const record = {
      checkNo: text(data.checkNo),
      houseCheckQrcode: text(data.checkQrCode),
      ownershipCertType: text(data.ownershipCertType),
      ownershipCertNo: text(data.ownershipCertNo, 30),
      ownerCertNo: text(data.ownerCertNo, 20),
      guidePricing: Number(data.guidePricing) || undefined,
    };
    // mayAdd has already found the listing unchecked, so the new record alone decides here. A
    // guide price by itself is not enough.
    must(isChecked({ ...house, ...record }), '请填写核验码/上传核验码');
    houses.update(house.houseId, record);
    logHouse(user, house.houseId, '房源核验', `新增核验信息${record.checkNo && `：${record.checkNo}`}`);
    return ok();
  },

  '/house/remove-check-info.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).editDelHouseTrust, '你没有该房源的删除核验权限，可联系管理员配置');
    houses.update(house.houseId, none);
    logHouse(user, house.houseId, '房源核验', '删除了核验信息');
    return ok();
  },
});
