/*
 * Turns the name of an operation and the side of the deal into the numeric code of its approval.
 * The tables map names to entries of `businesses`, and `codeOf` picks one code out of the entry's
 * text.
 */
import { businesses as all, type Business } from './businesses';

const house = {
  新增房源: all.houseAdd,
  空看登记: all.lookAlone,
  上传视频: all.video,
  上传图片: all.images,
  上传钥匙: all.key,
  上传委托: all.trust,
  转为无效: all.houseInvalid,
  转换盘别: all.houseOpenType,
  无效转有效: all.houseValid,
  设为封盘: all.seal,
  批量转为无效: all.housesInvalid,
  批量转换盘别: all.housesOpenType,
};

const cust = {
  转换客别: all.custOpenType,
  带看登记: all.look,
  无效转有效: all.custValid,
  转为无效: all.custInvalid,
  批量转换客别: all.custsOpenType,
  批量转无效: all.custsInvalid,
};

const areas = { 房源: house, 客源: cust };
/**
 * Index into the codes of a business, so it must follow the order in which they are written there.
 */
const positions = { sell: 0, rent: 1, buy: 0, findRent: 1 };

export type HouseBusiness = 'sell' | 'rent';
type Area = keyof typeof areas;

function codeOf(operation: Business | undefined, business: keyof typeof positions) {
  // For 转为无效 on a rental, "66 76" splits into two codes and position 1 gives 76.
  const code = operation?.codes.split(' ')[positions[business]];
  return code ? Number(code) : undefined;
}

/**
 * The `!` holds because every business in both tables has at least two codes, one for each
 * position.
 */
export const getAuditType = <Name extends Area>(area: Name, operation: keyof (typeof areas)[Name], business: keyof typeof positions) =>
  codeOf(areas[area][operation] as Business, business)!;

/** Operations on a listing. Before they start, the app asks whether an approval may be filed. */
const checked = {
  纠错: all.correction,
  编辑业主信息: all.owner,
  视频: all.video,
  图片: all.images,
  转无效: all.houseInvalid,
  转有效: all.houseValid,
  无效转有效: all.houseValid,
  转公盘: all.houseOpenType,
  转私盘: all.houseOpenType,
  转换盘别: all.houseOpenType,
  设为封盘: all.seal,
  上传钥匙: all.key,
  上传委托: all.trust,
};

export type CheckedOperation = keyof typeof checked;

export const checkedCode = (operation: CheckedOperation, business: HouseBusiness) => codeOf(checked[operation], business);
