/*
 * Finds what an approver sees of a record. `partsOf` takes the item name from the business, looks
 * it up in `items` and calls that item with the record, the business and the code. The larger
 * items come from the neighbouring modules, and the short ones are defined here. Each returns
 * plain data, a list of parts, and leaves the drawing to others.
 */
import { open } from '@/app/stack';
import type { Business, ItemName } from '@/services/audit/businesses';
import type { ApprovalRecord } from '@/services/audit/record';
import { portrait } from '@/services/staff/person';
import { fileUrl } from '@/utils/config';
import { card, grey, labelled, lines, part, pictures, present, wide, type Item, type Person } from './blocks';
import { assignBlock, newContract, receiptsBlock, receivableBlock } from './contract';
import { addHouse, changePrice, houseOwner, houseSeal, uploadKeyOrTrust } from './house';
import { anyLook } from './look';
import { editImgVideo, houseCorrect } from './media';

/**
 * `as const` keeps `bizType` a literal that fits both the card and the log. The log loads its
 * entries by `bizId`, so without an id its part is dropped and the card stands alone.
 */
const haveDynamic: Item = ({ house, cust }, { area }) => {
  const [bizType, record, bizId] = area === '房源' ? (['house', house, house?.houseId] as const) : (['cust', cust, cust?.custId] as const);
  return present([part(undefined, card(bizType, record)), bizId && part(undefined, { kind: 'log', bizType, bizId })]);
};

const batchOperation: Item = ({ houseList = [], custList = [] }, { area, operation, codes }, code) => {
  // Only 转为无效 has a title of its own; other operations are named after the area, such as 获取房源.
  const title = operation === '转为无效' ? '转无效' : `获取${area}`;
  const batch =
    area === '房源' ? { title, type: 'house' as const, listData: houseList } : { title, type: 'cust' as const, listData: custList };
  // The code with which `codes` begins stands for sales, any other code of the business for rent,
  // so the order within `codes` matters.
  return [part(undefined, { kind: 'batch', batch, business: codes.startsWith(code) ? 'sell' : 'rent' })];
};

const sign: Item = ({ sign: { signId, contractName = '-' } = {} }) => {
  const file: Person = {
    avatar: fileUrl('erp/app/static/esign/sign_file_logo.png'),
    name: contractName,
    right: '预览',
    tap: () => open('/pages/sign/preview/preview', { signId }),
  };
  return [part(undefined, { kind: 'people', people: [file] })];
};

const jointSale: Item = ({ mlsUser: { avatar, name, tel, corpName, deptName, roleName, imgs } = {} }) => {
  // The lines follow the order of these members, and the keys are the labels as shown.
  const facts = { '姓名：': name, '电话：': tel, '公司：': corpName, '门店：': deptName, '岗位：': roleName };
  return [
    part(
      undefined,
      lines(grey('头像：')),
      { kind: 'people', people: [{ avatar: portrait(avatar), name: '' }] },
      lines(
        ...Object.entries(facts).map(([label, value]) => labelled(label, value, '暂无')),
        labelled('相关证件：', '', imgs ? '' : '暂无'),
      ),
      pictures(imgs, wide),
    ),
  ];
};

/**
 * The `Record` type makes the compiler demand an entry for every `ItemName`.
 */
const items: Record<ItemName, Item> = {
  newContract,
  receiptsBlock,
  assignBlock,
  receivableBlock,
  addHouse,
  haveDynamic,
  editImgVideo,
  uploadKeyOrTrust,
  changePrice,
  houseSeal,
  anyLook,
  batchOperation,
  sign,
  jointSale,
};

/** Corrections and changes of the owners are recognised by members of the record, everything else by the code. */
export function partsOf(record: ApprovalRecord, business: Business | undefined, code: string) {
  // A business that is unknown or has no item gives no parts, not an error.
  const byCode = business?.item ? items[business.item](record, business, code) : [];
  // A correction is put in front of the rest, whereas changed owners replace the item found by the
  // code.
  return [...(record.correctType ? houseCorrect(record) : []), ...(record.editHouseOwner ? houseOwner(record) : byCode)];
}
