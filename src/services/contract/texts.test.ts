/*
 * Pins the wording of tags, house lines, phone numbers and attachment groups, with inputs chosen
 * at the edges where two states meet or a value is absent. The tables feed one record per row
 * through the functions and compare the finished text.
 */
import { expect, it } from 'vitest';
import { sortAttachments } from '@/utils/files/attachments';
import type { Contract } from './record';
import { cardTags, headerTags, receiptStatus } from './statuses';
import { formatPhone, houseDetail } from './texts';

/**
 * Shared by the first three rows, so their differences come from type, approval and progress.
 */
const open = { finishStatus: 0, incomeStatus: 1, assignStatus: 0 };

// Each row gives a contract, its card tags and its page tags. The third is withdrawn and shows no
// approval tag; its `progressStatus` is ignored because it is not a sale.
it.each<[Contract, string, string]>([
  [{ ...open, type: 'sell', status: 2, auditStatus: 0, progressStatus: 1 }, '待审批 未分配 交易中', '待审批 未结单'],
  [{ ...open, type: 'new', status: 2, auditStatus: -1 }, '已驳回 已收齐 未分配', '已驳回'],
  [{ ...open, type: 'rent', status: 2, auditStatus: -2, progressStatus: 0 }, '已收齐 未分配', '未结单'],
  [{ type: 'rent', status: 1, finishStatus: 1, incomeStatus: 1 }, '已结单', '已结单'],
  [{ type: 'rent' }, '', '未结佣'],
])('tags %j on its card and on its page', (contract, card, header) => {
  expect(
    [cardTags, headerTags].map((tagsOf) =>
      tagsOf(contract)
        .map(({ text }) => text)
        .join(' '),
    ),
  ).toEqual([card, header]);
});

// The first and third rows both have `auditStatus` 0, which means pending only beside `status` 2.
it.each([
  [{ status: 2, auditStatus: 0 }, '待审批'],
  [{ status: 2, auditStatus: -2 }, '已撤回'],
  [{ status: 2003, auditStatus: 0 }, '已退款'],
  [{ status: 77 }, '已通过'],
])('words the receipt %j', (receipt, text) => expect(receiptStatus(receipt)).toBe(text));

// `hall: 0` vanishes from the layout, while `loaning: false` is still a known answer and is
// worded.
it.each<[Contract, string]>([
  [{ type: 'sell', contractHouseType: '住宅', area: 89, loaning: false }, '住宅 · 89㎡ · 无抵押 · -'],
  [{ type: 'sell', loaning: 1, propertyNo: '7' }, '- · - · 有抵押 · 权证号 7'],
  [{ type: 'rent', area: 66, rentBegin: '2026-03-01', rentEnd: '2027-02-28' }, '- · 66㎡ · 租期 2026-03-01 - 2027-02-28'],
  [{ type: 'new', room: 3, hall: 0, toilet: 2 }, '- · 3室2卫 · - · -'],
])('tells the house of %j', (contract, text) => expect(houseDetail(contract)).toBe(text));

it('groups a phone number', () => {
  expect(['98765432109', '98765', '987'].map(formatPhone)).toEqual(['987-654-32109', '987-65', '987']);
});

it('sorts attachments by their address, or by their name when asked to', () => {
  // The last address has no extension, so its group depends on whether the address or the file
  // name is consulted.
  const list = ['/a.png', '/b.mp4', '/c.JPEG', { url: '/d', fileName: '户型.jpg' }];
  expect(sortAttachments(list)).toMatchObject({
    imageList: ['/a.png'],
    videoList: ['/b.mp4'],
    otherList: [
      { name: 'c.JPEG', ext: 'JPEG' },
      { name: '户型.jpg', ext: 'jpg' },
    ],
  });
  expect(sortAttachments(list, true).imageList).toEqual(['/a.png', '/d']);
});
