/*
 * Handles how a listing is entered: taking, changing and returning its key or lock password, and
 * setting another way of viewing. Taking and returning both check rights first, then pass their
 * writes to changeHouse along with data for an audit. Both build on noKey, so that nothing of an
 * earlier key is left behind. Within a company a key number may belong to one listing with a key
 * at a time. Reading the password is logged and may oblige the user to write a follow-up.
 */
import { endpoints, json, must, ok, refuse, type Fields } from '../../frame/endpoints';
import { pick } from '../../frame/pick';
import { textOf } from '../../frame/query';
import { words } from '../../frame/words';
import { changeHouse, houseOf } from '../../world/house/changes';
import { isOn } from '../../world/corp/configs';
import { departments } from '../../world/staff/departments';
import { logHouse } from '../../world/house/logs';
import { houseRights } from '../../world/house/rights';
import { houseRow } from '../../world/house/rows';
import { houses, type House } from '../../world/house/houses';
import type { Staff } from '../../world/staff/staff';
import { viewGuarded } from '../../world/house/guardedViews';

/** Other listings of the company whose key has this number. */
const holdersOf = ({ houseId, corpId }: House, keyNo: unknown) =>
  keyNo
    ? houses.find((other) => other.corpId === corpId && other.houseId !== houseId && other.keyStatus === '有' && other.keyNo === keyNo)
    : [];

/**
 * What the user learns about the other listings when a number is taken. Key details and owners are
 * not among these fields.
 */
const holderFields = words('houseId seal houseImg houseType section district zone room hall area floor totalFloor price priceUnit bizType');

const repeated = (holders: House[]) => refuse('钥匙编号重复', 96, { list: holders.map((house) => pick(house, ...holderFields)) });

/**
 * The blank state of all key fields. Spreading it first makes a switch from key to password clear
 * the number, the store and the file.
 */
const noKey = {
  keyNo: '',
  keyDeptName: '',
  keyDate: '',
  keyRemark: '',
  keyFile: '',
  keyPassword: '',
  keyDept: undefined,
  keyUserId: undefined,
};

function keyFields(user: Staff, house: House, data: Fields) {
  // must hands back its first argument, so a date of the right form ends up in keyDate and
  // anything else is refused.
  const keyDate = must(/^\d{4}-\d\d-\d\d$/.test(textOf(data.keyDate)) && String(data.keyDate), '收钥日期不能为空');
  const key = { ...noKey, keyDate, keyRemark: String(data.keyRemark ?? '').slice(0, 200) };
  if (data.lookType === '有门锁密码') {
    // A stored password may hold other characters, and may stay.
    const isStored = !!house.keyPassword && data.keyPassword === house.keyPassword;
    must(isStored || /^[A-Za-z\d*#]{1,20}$/.test(textOf(data.keyPassword)), '门锁密码只能输入英文或数字');
    // Returns before the store is looked up: a password needs no store, and its keyNo stays empty.
    return { ...key, keyPassword: textOf(data.keyPassword) };
  }
  // The store must belong to the user's own company.
  const store = departments.first(({ deptId, corpId }) => deptId === Number(data.keyDept) && corpId === user.corpId);
  const { deptId: keyDept, deptName: keyDeptName } = must(store, '收钥门店不能为空');
  return { ...key, keyDept, keyDeptName, keyNo: String(data.keyNo ?? ''), keyFile: String(data.keyFile ?? '') };
}

function takeKey(user: Staff, house: House, data: Fields) {
  must(data.lookType === '有钥匙' || data.lookType === '有门锁密码', '请选择钥匙类型');
  // Whether the listing already has a key decides the right that is needed, the log entry and who
  // is recorded as its keeper.
  const isNew = house.keyStatus !== '有';
  must(houseRights(user, house)[isNew ? 'commitHouseKey' : 'editReturnHouseKey'], isNew ? '你没有上传钥匙的权限' : '你没有修改钥匙的权限');
  const fields = { ...keyFields(user, house, data), keyStatus: '有' as const, lookType: String(data.lookType) };
  // A password has an empty keyNo, for which holdersOf finds nothing, so only numbered keys can
  // clash.
  const holders = holdersOf(house, fields.keyNo);
  if (holders.length) return repeated(holders);
  // The audit data shows stars in place of the password, and stays empty where there is none.
  changeHouse(user, house, 'UploadKey', {
    auditData: {
      house: houseRow(house),
      uploadKey: { ...fields, keyPassword: fields.keyPassword && '******', keyUserName: user.userName },
    },
    apply() {
      // noKey has set keyUserId to undefined within fields, so it must be given again here. An
      // edit keeps the first taker.
      houses.update(house.houseId, { ...fields, keyUserId: isNew ? user.userId : house.keyUserId });
      const number = fields.keyNo && `，钥匙编号：${fields.keyNo}`;
      // The text before '|' is for reading, the part after it is the file. Key number A12 without
      // a file gives 有钥匙，钥匙编号：A12|.
      logHouse(user, house.houseId, isNew ? '上传钥匙' : '编辑钥匙', `${fields.lookType}${number}|${fields.keyFile}`);
    },
  });
  return ok();
}

function returnKey(user: Staff, house: House) {
  must(houseRights(user, house).editReturnHouseKey, '你没有退还钥匙的权限');
  must(house.keyStatus === '有', '该房源没有钥匙');
  // Taken out before the update blanks them, because the log entry below still needs the old
  // values.
  const { lookType, keyNo, keyFile, keyDeptName } = house;
  changeHouse(user, house, 'UploadKey', {
    auditData: {
      house: houseRow(house),
      uploadKey: { keyStatus: '无', lookType, keyNo, keyFile, keyDeptName, keyUserName: user.userName },
    },
    apply() {
      // Without a key the listing falls back to viewing by appointment.
      houses.update(house.houseId, { ...noKey, keyStatus: '无', lookType: '预约' });
      logHouse(
        user,
        house.houseId,
        '退还钥匙',
        JSON.stringify({ content: `退还${lookType === '有钥匙' ? '钥匙' : '门锁密码'}`, keyNo, keyFile }),
      );
    },
  });
  return ok();
}

/** How to get into a home: its key, the password of its lock, or another way such as an appointment. */
export default endpoints({
  '/house/updateKeyStatus': json(({ data, user }) => {
    const house = houseOf(user, data.houseId);
    // Any status other than 有 is treated as a return.
    return data.keyStatus === '有' ? takeKey(user, house, data) : returnKey(user, house);
  }),

  '/house/getRepeatKeyNoHouse.json': ({ data, user }) => {
    const holders = holdersOf(houseOf(user, data.houseId), data.keyNo);
    return holders.length ? repeated(holders) : ok();
  },

  '/house/get-keydept-list.json': ({ data, user }) => {
    // Without a deptName the filter matches every store of the company.
    const stores = departments.find(
      ({ corpId, deptType, deptName }) => corpId === user.corpId && deptType === '门店' && deptName.includes(textOf(data.deptName)),
    );
    return ok({ deptList: stores.map(({ deptId, deptName }) => ({ deptId, deptName })) });
  },

  '/house/init-for-key.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).editReturnHouseKey, '你没有修改钥匙的权限');
    return ok({ data: { keyPassword: house.keyPassword } });
  },

  '/house/view-key.json': ({ data, user }) => {
    logHouse(user, houseOf(user, data.houseId).houseId, '查看钥匙', '查看了钥匙信息');
  },

  '/house/get-key-password.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).viewHouseKeyPw, '你没有查看门锁密码的权限');
    // A listing without a password is refused here, before the log could claim that it was viewed.
    const password = must(house.keyPassword, '该房源没有门锁密码');
    logHouse(user, house.houseId, '查看门锁密码', '查看了门锁密码');
    // The company setting decides whether a follow-up is owed after viewing. The form sends the
    // token back with that follow-up, where writeFollowUp in follow.ts picks it up.
    const { token } = viewGuarded(user, house.houseId, isOn(user.corpId, '查看门锁密码后须写跟进') ? '查看后' : '不需要');
    return ok({ data: password, token });
  },

  '/house/update-look-type.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).editHouseOtherInfo, '你没有修改看房方式的权限');
    // While a key is held, lookType belongs to takeKey and returnKey; changing it here would
    // contradict the key status.
    must(house.keyStatus !== '有', '该房源已有钥匙，请先退还钥匙');
    // An unlisted mode makes find return undefined, which must refuses.
    const lookType = must(
      ['预约', '直接看', '借钥匙'].find((mode) => mode === data.lookType),
      '请选择看房方式',
    );
    houses.update(house.houseId, { lookType, lookRemark: String(data.lookRemark ?? '').slice(0, 200) });
    logHouse(user, house.houseId, '修改看房方式', `看房方式由${house.lookType || '暂无'}变更为${lookType}`);
    return ok();
  },
});
