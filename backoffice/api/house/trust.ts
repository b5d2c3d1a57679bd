/*
 * Shows, uploads, edits and deletes the letter of entrustment kept on a listing. `isTrusted`
 * decides the path: it tells whether there is anything to show, which right an update needs and
 * which words go into the log. Uploads and edits pass through `trustFields` for validation and
 * then through `changeHouse`; a deletion is written directly.
 */
import { endpoints, must, ok, type Fields } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { changeHouse, houseOf } from '../../world/house/changes';
import { isOn } from '../../world/corp/configs';
import { logHouse } from '../../world/house/logs';
import { houseRights } from '../../world/house/rights';
import { houseRow } from '../../world/house/rows';
import { houses, type House } from '../../world/house/houses';
import { profileOf, type Staff } from '../../world/staff/staff';

const kinds = ['普通委托', '速销', '独家'];
const none = '无委托书';

/**
 * A listing that never had a letter and one whose letter was deleted count the same.
 */
const isTrusted = ({ trustType }: House) => !!trustType && trustType !== none;

/**
 * Each company decides for itself whether the sheet and the video are compulsory. The same flags
 * are sent to the client and enforced in `trustFields`.
 */
const required = ({ corpId }: Staff) => ({
  houseTrustSheetRequired: isOn(corpId, '委托单必传'),
  houseTrustVideoRequired: isOn(corpId, '委托视频必传'),
});

const dotted = (day = '') => day.replaceAll('-', '.');

/** What a letter of entrustment says, as it was sent. */
function trustFields(user: Staff, house: House, data: Fields) {
  const { houseTrustSheetRequired, houseTrustVideoRequired } = required(user);
  const isDay = (day: unknown) => /^\d{4}-\d\d-\d\d$/.test(String(day));
  must(isDay(data.trustBegin) && isDay(data.trustEnd), '请选择委托期限');
  // Days in this fixed form sort as text in calendar order. Equal days pass, so a letter may last
  // a single day.
  must(textOf(data.trustBegin) <= textOf(data.trustEnd), '委托结束日期不能早于开始日期');
  must(!houseTrustSheetRequired || data.trustFile, '请上传委托单');
  must(!houseTrustVideoRequired || data.trustVideo, '请上传委托视频');
  // An existing letter keeps its type whatever the call sends, so another type means deleting the
  // letter first. Without a usable `trustUserId` the caller is recorded.
  return {
    trustType: isTrusted(house)
      ? house.trustType
      : must(
          kinds.find((kind) => kind === data.trustType),
          '请选择委托类型',
        ),
    trustNo: String(data.trustNo ?? '').slice(0, 30),
    trustBegin: String(data.trustBegin),
    trustEnd: String(data.trustEnd),
    trustRemark: String(data.trustRemark ?? ''),
    trustFile: String(data.trustFile ?? ''),
    trustVideo: String(data.trustVideo ?? ''),
    trustUserId: Number(data.trustUserId) || user.userId,
  };
}

function removeTrust(user: Staff, house: House) {
  must(houseRights(user, house).editDelHouseTrust, '你没有删除委托的权限');
  must(isTrusted(house), '该房源没有委托书');
  // Setting the type to `none` makes `isTrusted` false, so the next update counts as an upload and
  // needs that right.
  houses.update(house.houseId, {
    trustType: none,
    trustNo: '',
    trustBegin: '',
    trustEnd: '',
    trustRemark: '',
    trustFile: '',
    trustVideo: '',
    trustUserId: undefined,
  });
  logHouse(user, house.houseId, '删除委托', '删除了委托书');
  return ok();
}

/** The owner's letter of entrustment. */
export default endpoints({
  '/house/get-trust-info-by-house-id.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    if (!isTrusted(house)) return ok(required(user));
    const { trustType, trustNo, trustBegin, trustEnd, trustUserId, trustRemark, trustFile, trustVideo } = house;
    // The file and the video are left out of the answer without this right; the rest of the letter
    // is still shown.
    const { viewHouseTrustFile } = houseRights(user, house);
    return ok({
      ...required(user),
      house: {
        trustType,
        trustNo,
        trustBegin,
        trustEnd,
        trustUserId,
        trustRemark,
        trustBeginStr: dotted(trustBegin),
        trustEndStr: dotted(trustEnd),
        trustUser: profileOf(trustUserId),
        ...(viewHouseTrustFile && { trustFile, trustVideo }),
      },
    });
  },

  '/house/update-trust.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    // Deletion comes in through the same path, marked by its type, and must branch off before
    // `trustFields` demands dates.
    if (data.trustType === none) return removeTrust(user, house);
    const isNew = !isTrusted(house);
    must(
      houseRights(user, house)[isNew ? 'uploadHouseTrust' : 'editDelHouseTrust'],
      isNew ? '你没有上传委托的权限' : '你没有修改委托的权限',
    );
    const trust = trustFields(user, house, data);
    changeHouse(user, house, 'UploadTrust', {
      auditData: { house: houseRow(house), uploadTrust: { ...trust, trustUserName: profileOf(trust.trustUserId)?.userName } },
      apply() {
        houses.update(house.houseId, trust);
        // Reads like "独家，委托期限：2026.03.01 - 2026.09.01", with the file after a bar in the log.
        const told = `${trust.trustType}，委托期限：${dotted(trust.trustBegin)} - ${dotted(trust.trustEnd)}`;
        logHouse(user, house.houseId, isNew ? '上传委托' : '编辑委托', `${told}|${trust.trustFile}`);
      },
    });
    return ok();
  },
});
