/*
 * Lays out the approvals that concern a house: a new listing, keys and letters of trust, changed
 * owners, a new price and a sealed listing. Most of them open with `houseCard` and add their own
 * part below it, while `addHouse` writes out the house itself. Optional pieces are passed as falsy
 * values, which `lines`, `part` and `present` drop, so a condition can stand right where its piece
 * belongs. `houseOwner` is called directly by `partsOf`; the other exported items are reached
 * through its table.
 */
import { open } from '@/app/stack';
import { floorText, kinds } from '@/components/block-item/records';
import { businesses } from '@/services/audit/businesses';
import type { ApprovalRecord, OwnerEntry } from '@/services/audit/record';
import { dayOf, layoutText } from '@/services/contract/texts';
import { tag } from '@/utils/tags';
import { withUnit } from '@/utils/withUnit';
import { grey, houseCard, labelled, lines, none, part, pictures, present, recording, video, wide, type Item } from './blocks';

/**
 * An empty text becomes `-` and keeps its place, so a missing area gives 2室 · - · 共18层.
 */
const dotted = (...parts: (string | undefined)[]) => parts.map((text) => text || '-').join(' · ');

export const addHouse: Item = (record) => {
  const { house, repeatHouseList: list = [] } = record;
  // The lines below read members of `house`, so a record without one ends here with an empty card.
  if (!house) return [houseCard(record)];
  const { room, hall, toilet, price, priceUnit = '', unitPrice } = house;
  const tip = `已委托过${list.length}套房源`;
  // The list goes along through `send` as `initData`, while the query stays empty.
  const showEntrusted = () => open('/pages/houseEdit/houseInfoList/index', {}, { send: { initData: { list, title: '已委托房源', tip } } });
  // The price per ㎡ is shown for sales alone, even if a rented house carries one. With no repeated
  // houses `list.length` is 0, which `lines` drops together with the link.
  return [
    part(
      undefined,
      lines({ text: house.title || '-', style: 'lead', tap: () => kinds.house.open(house) }),
      {
        kind: 'tags',
        tags: present([tag(house.level, 'warning'), tag(house.openType, 'warning'), tag(house.keyStatus === '有' && '钥匙', 'success')]),
      },
      lines(
        grey(dotted(layoutText({ room, hall, toilet }), withUnit(house.area, '㎡'), floorText(house))),
        grey(dotted(house.towards, house.decoration, house.houseType)),
        [
          { text: `${price || '-'}${priceUnit}`, style: 'lead' },
          grey(house.bizType === 'sell' && unitPrice ? `\u3000${unitPrice}元/㎡` : ''),
        ],
        list.length && { text: `该业主${tip}`, icon: 'iconeditinvaildreason', tap: showEntrusted },
      ),
    ),
  ];
};

/**
 * A door code is shown as six stars whatever its length, so 8842 never reaches the page; `-` tells
 * that none was given. Number and store of the key are listed only for the other kinds of access.
 */
function key({ uploadKey: key = {} }: ApprovalRecord) {
  const access =
    key.lookType === '有门锁密码'
      ? [labelled('门锁密码：', key.keyPassword && '******')]
      : [labelled('钥匙编号：', key.keyNo), labelled('收钥门店：', key.keyDeptName)];
  return part(
    undefined,
    lines(...access, labelled('收钥日期：', key.keyDate), labelled('收钥人：', key.keyUserName), labelled('备注：', key.keyRemark)),
    pictures(key.keyFile, wide),
  );
}

/**
 * The video has a label of its own: with a video the label stands alone above it, without one it
 * reads 暂无. Missing dates leave just the dash between them.
 */
const trust = ({ uploadTrust: trust = {} }: ApprovalRecord) =>
  part(
    undefined,
    lines(
      labelled('委托书编号：', trust.trustNo),
      labelled('委托期限：', `${trust.trustBegin ?? ''} - ${trust.trustEnd ?? ''}`),
      labelled('委托人：', trust.trustUserName),
      labelled('委托备注：', trust.trustRemark),
      grey('委托单：'),
    ),
    pictures(trust.trustFile, 'h_240,w_240'),
    lines(labelled('委托视频：', '', trust.trustVideo ? '' : '暂无')),
    video(trust.trustVideo),
  );

/**
 * The business is compared by identity with the entry of `businesses`, so a copy of it would be
 * laid out as a letter of trust, like anything that isn't `businesses.key`.
 */
export const uploadKeyOrTrust: Item = (record, business) => [houseCard(record), (business === businesses.key ? key : trust)(record)];

const owners = (list: OwnerEntry[] = []) =>
  list.map(({ ownerName, tel }) => lines(labelled('业主姓名：', ownerName), labelled('业主电话：', tel)));

export function houseOwner(record: ApprovalRecord) {
  const { oldOwnerList, ownerList, remark } = record.editHouseOwner ?? {};
  return [
    houseCard(record),
    part('原业主信息', ...owners(oldOwnerList)),
    part('新业主信息', ...owners(ownerList), recording(record), lines(labelled('备注：', remark, ''))),
  ];
}

/**
 * The pictures appear once, in a place that depends on the recording: below the reason if there is
 * none, otherwise at the end of the part 录音, after the recording's text and player.
 */
export const changePrice: Item = (record) => {
  const { content, images } = record.changePrice ?? {};
  const call = recording(record);
  const proof = pictures(images, wide);
  return present([
    houseCard(record),
    part('调价理由', lines(content || '-'), !call && proof),
    call && part('录音', none(record.recording?.content ?? ''), call, proof),
  ]);
};

/**
 * The label 附加图片 depends on `imgs`, so that it doesn't stand above nothing when the member is
 * missing.
 */
export const houseSeal: Item = (record) => {
  const { dutyUserName, reason, imgs, unsealTime } = record.turnSeal ?? {};
  return [
    houseCard(record),
    part(
      '封盘信息',
      lines(labelled('封盘后负责人：', dutyUserName), labelled('封盘原因：', reason), imgs && grey('附加图片：')),
      pictures(imgs, wide),
      lines(labelled('解封时间：', dayOf(unsealTime))),
    ),
  ];
};
