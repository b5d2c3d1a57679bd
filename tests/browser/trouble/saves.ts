/*
 * Describes the long forms as data: who opens which address, how the form is filled in, which
 * endpoint saves it, and how success shows on the screen and in the stores. Calling an entry first
 * prepares the records it needs, and the tests then run its steps on the page. `stored` must find
 * nothing before the save and exactly one record after it, so its conditions use values that only
 * this form enters. The helpers at the top supply the customer, the home, the contract or the
 * signing that several entries start from.
 */
import type { Page } from 'playwright-core';
import { now } from '../../../backoffice/frame/dates';
import { pendingApproval } from '../../../backoffice/world/audit/approvals';
import { contracts, type Contract } from '../../../backoffice/world/contract/contracts';
import { maySee } from '../../../backoffice/world/contract/access';
import { receipts, receiptsOf } from '../../../backoffice/world/contract/receipts';
import { setConfig } from '../../../backoffice/world/corp/configs';
import { addCust, custs } from '../../../backoffice/world/cust/custs';
import { houses } from '../../../backoffice/world/house/houses';
import { houseLogs } from '../../../backoffice/world/house/logs';
import { ownersOf } from '../../../backoffice/world/house/owners';
import { lookAppointments } from '../../../backoffice/world/look/appointments';
import { looks } from '../../../backoffice/world/look/looks';
import { newHouses } from '../../../backoffice/world/newHouse/newHouses';
import { reports } from '../../../backoffice/world/newHouse/reports';
import { signs, statusOf } from '../../../backoffice/world/sign/signs';
import { staff } from '../../../backoffice/world/staff/staff';
import { incomeName } from '../../../src/services/contract/incomeTypes';
import { topPage, type Role } from '../app';
import * as forms from '../forms';
import { pickPhoto } from '../phone';
import { buttonWith, field, reaches, sees, tapButton, tapThrough } from '../taps';

export type Steps = (page: Page) => Promise<unknown>;

/** What the service is asked before a save. An outcome without a text here lets the save continue. */
interface Check {
  /**
   * The endpoint of the question, which is made to fail separately from that of the save.
   */
  path: string;
  /**
   * The words shown when the check answers with a refusal. Without them a refusal does not stop
   * the save: `sameNumber` has none, so there the save still goes out.
   */
  refused?: string;
  /**
   * The words shown when the check gives no usable answer, such as status 500 or broken JSON.
   */
  unanswered?: string;
}

/**
 * `path` is matched against requests to count them, and `button` is looked up by its exact name if
 * it is a string. A pattern is matched as it is written.
 */
export interface Save {
  as: Role;
  address: string;
  fill: Steps;
  /** The text of the button, and the answers to the questions that follow. */
  button: string | RegExp;
  /**
   * Runs after the button is pressed. Leave it out if the form saves without a question.
   */
  answers?: Steps;
  /** The questions come only after the check has passed. */
  answersLast?: boolean;
  check?: Check;
  path: string;
  /** The page's own words when no answer comes. */
  failed: string;
  /** The steps from the success to the next page. */
  arrive: Steps;
  /** The records that hold what was entered. */
  stored: () => unknown[];
}

const at = (route: string) => (page: Page) => reaches(page, route);
/** The page below one that was opened by its address. */
export const atStart = at('workbench/index');

const buyerName = '欧阳女士';
/**
 * Adds a private buyer in the name of staff member 3. Forms that pick a customer find this one by
 * `buyerName`, so it must exist before they search.
 */
const newBuyer = () =>
  addCust(staff.get(3)!, {
    custName: buyerName,
    bizType: 'buy',
    openType: '私客',
    contacts: [{ id: 1, custName: buyerName, tel: '13912340000' }],
  });

/**
 * The first valid, unsealed home for sale that user 3 serves. It is searched for on each call and
 * not created, so the demo data must contain one.
 */
const ownHome = () =>
  houses.first(
    ({ serviceUserId, bizType, houseType, status, seal }) =>
      serviceUserId === 3 && bizType === 'sell' && houseType === '住宅' && status === '有效' && !seal,
  )!;

/**
 * Has words for both outcomes, so every trouble at this check keeps the save from being sent.
 */
const sameHouse = { path: '/house/getRepeatHouse', refused: '重复房源', unanswered: '重复房源校验失败' };
const sameNumber = { path: '/cust/get-repeat-cust.json', unanswered: '客户电话校验失败' };

/** A page that is opened from a sale without receipts and shares. */
function ofSale(receivables: Contract['receivables']) {
  // The manager must be allowed to see the contract, or the page could not be used. The filter
  // excludes shares, while receipts are removed below.
  const contract = contracts.first(
    (one) => maySee(staff.get(2)!, one) && one.type === 'sell' && !!one.receivables.length && !one.shares.length,
  )!;
  for (const { id } of receiptsOf(contract.contractId)) receipts.remove(id);
  // Changes the stored contract itself. It comes after the search, which asks for a contract that
  // already has receivables.
  contract.receivables = receivables;
  const address = `contractDetails/index?contractId=${contract.contractId}`;
  // `as const` keeps 'manager' a literal, as `Role` demands. Callers take `contract` out for their
  // `stored` and spread the rest into the entry.
  return { contract, as: 'manager', address, button: '保存', failed: '保存失败', arrive: at('contractDetails/index') } as const;
}
/**
 * A pattern row. Entries copy it with another type or source, so the rows differ only where the
 * test needs it.
 */
const commission = { incomeType: 1, incomeSrc: '买方', amount: 9000, remark: '' };

/**
 * The status is worked out by `statusOf` and not read from a field, so the search has to call it
 * for each signing.
 */
const ownSign = (status: number) => signs.first((sign) => sign.createUserId === 3 && statusOf(sign) === status)!;

/** The saves that end the long forms. Each row first sets up what it needs in the fresh world. */
export const saves = {
  'the claim of a listing': () => ({
    as: 'broker',
    address: 'houseEdit/simpleAddHouse/index?bizType=sell&houseType=住宅',
    fill: (page) => forms.fillClaim(page, '汀澜府'),
    button: '保存',
    path: '/house/quick-add-house.json',
    failed: '保存失败，请稍后重试！',
    // The success is a dialog here. Only its confirmation leads on to the full form of the
    // listing.
    arrive: (page) => tapButton(page, '确认').then(() => reaches(page, 'houseEdit/index')),
    // The claim gives the test no id, so the new listing is recognised by its room and its first
    // owner's number. A listing without owners simply does not match.
    stored: () => houses.find(({ houseId, cell }) => cell === '301' && ownersOf(houseId)[0]?.tel === '13700001234'),
  }),

  'a new listing that goes to approval': () => ({
    as: 'admin',
    address: 'houseEdit/index?bizType=rent&houseType=商铺',
    // The fields of the loop are filled in the order in which they are written, after the owner's
    // number and the address.
    async fill(page) {
      await field(page, '业主电话').fill('13700001234');
      await forms.fillAddress(page, '新开路1号');
      for (const [label, text] of Object.entries({ 房号: '101', 价格: '300', 面积: '88.5' })) await field(page, label).fill(text);
    },
    button: '保存',
    answers: (page) => tapThrough(page, /^\s*提交审批\s*$/),
    check: sameHouse,
    path: '/house/addHouseStepOne',
    failed: '新增失败',
    arrive: at('houseDetails/index'),
    // The address alone would not prove the approval, so a pending one for this very listing is
    // required too.
    stored: () =>
      houses.find(({ houseId, address, zone }) => address === '新开路1号' && zone === '长河' && !!pendingApproval('70', houseId)),
  }),

  'an edited listing': () => ({
    as: 'manager',
    address: `houseEdit/index?bizType=sell&houseType=住宅&from=编辑房源&houseId=${ownHome().houseId}`,
    fill: (page) => field(page, '面积').fill('123.45'),
    button: '保存',
    path: '/house/editHouseInfo',
    failed: '保存失败',
    arrive: atStart,
    // Searches all houses, not just the opened one: an edit stored on the wrong listing would
    // still match, but one stored on several would give more than one record.
    stored: () => houses.find(({ area }) => area === 123.45),
  }),

  'a new customer': () => ({
    as: 'broker',
    address: 'custEdit/index?bizType=buy',
    fill: (page) => forms.fillCust(page, buyerName),
    button: '保存',
    check: sameNumber,
    path: '/cust/add-cust.json',
    failed: '保存失败，请稍后重试',
    arrive: at('custDetails/index'),
    stored: () => custs.find(({ custName, source }) => custName === buyerName && source === '上门'),
  }),

  'an edited customer'() {
    // `Object.assign` changes the new customer itself and returns it, so the form opens with a
    // level and a source already set.
    const { custId } = Object.assign(newBuyer(), { level: 'A类', source: '上门' });
    return {
      as: 'broker',
      address: `custEdit/index?bizType=buy&custId=${custId}`,
      fill: (page) => topPage(page).getByPlaceholder('最高总价').fill('777'),
      button: '保存',
      path: '/cust/edit-cust.json',
      failed: '保存失败，请稍后重试',
      arrive: atStart,
      stored: () => custs.find(({ priceEnd }) => priceEnd === 777),
    };
  },

  'a new contract that goes to approval'() {
    // Must be set before the page opens, because the form is then filled with a number typed by
    // hand.
    setConfig(1, '合同编号手工录入', '是');
    const [{ custId }, { section, houseNo }] = [newBuyer(), ownHome()];
    return {
      as: 'broker',
      address: 'contractEdit/index?bizType=sell',
      async fill(page) {
        await field(page, '合同编号').fill('MM-1');
        // The listing is searched by its number with zeros in front: 42 becomes 编号000042. Longer
        // numbers than six digits stay as they are.
        const listing = `编号${String(houseNo).padStart(6, '0')}`;
        await forms.fillSale(page, { estate: section, listing, buyer: buyerName, signer: '陆一鸣', price: '515' });
      },
      button: '提交审批',
      // With `answersLast` this question appears only after the number has passed the check. A
      // check without an answer has no words here, so the question still comes and the save goes
      // out.
      answers: (page) => tapButton(page, '确定'),
      answersLast: true,
      check: { path: '/contract/check-repeat-contract.json', refused: '已存在合同编号' },
      path: '/contract/add-contract.json',
      failed: '保存失败，请稍后重试',
      arrive: at('contractDetails/index'),
      stored: () => contracts.find((contract) => contract.custId === custId && contract.contractPrice === 515),
    };
  },

  'receivables, of which one is deleted and one is new'() {
    // Three rows that differ only in their type, so that the one deleted can be told from the two
    // that stay.
    const { contract, ...sale } = ofSale([1, 2, 3].map((incomeType) => ({ ...commission, incomeType })));
    return {
      ...sale,
      async fill(page) {
        await tapThrough(page, '编辑应收');
        await topPage(page).getByText('删除', { exact: true }).first().click();
        await tapThrough(page, '新增一项应收', '选择科目', /^评估费$/, '选择来源', /^卖方$/);
        // The new row stands last, so `last()` picks its amount and leaves the 9000 of the old
        // rows alone.
        await field(page, '金额').last().fill('800.5');
      },
      path: '/income-receivable/save-or-update.json',
      // Two old rows and then the new one, compared as a single text: a row that is lost, doubled
      // or moved makes it differ. Wrapping the contract in a list gives one record on a match and
      // none otherwise.
      stored: () =>
        [contract].filter(
          ({ receivables }) =>
            receivables.map((row) => incomeName(row) + row.amount).join() === '买方佣金9000,买方评估费9000,卖方评估费800.5',
        ),
    };
  },

  'a receipt'() {
    // One commission from each side, so the receipt has two sources to choose from and the chosen
    // one can be checked.
    const { contract, ...sale } = ofSale([commission, { ...commission, incomeSrc: '卖方' }]);
    return {
      ...sale,
      async fill(page) {
        await tapThrough(page, '新增实收');
        await forms.fillReceipt(page, '2000.5');
        await tapThrough(page, '选择来源', /^卖方$/);
        await pickPhoto(page, buttonWith(page, '上传附件'));
        // The picture is still being uploaded while its tile waits. A save before that could go
        // out without the attachment that `stored` counts.
        await topPage(page).locator('.tile:not(.waiting)').waitFor();
      },
      path: '/contract/add-income.json',
      stored: () =>
        receiptsOf(contract.contractId).filter(
          ({ amount, incomeSrc, incomeFileList }) => amount === 2000.5 && incomeSrc === '卖方' && incomeFileList.length === 1,
        ),
    };
  },

  'a split by amounts'() {
    // The page offers amounts to type in only under this setting, so it has to precede the visit.
    setConfig(1, '业绩分配方式', '金额');
    const { contract, ...sale } = ofSale([commission]);
    return {
      ...sale,
      async fill(page) {
        await tapThrough(page, '业绩分配');
        // `all()` below does not wait and would return an empty list if the rows were not drawn
        // yet.
        await field(page, '金额').last().waitFor();
        // The position makes the amounts differ: 0, 1 and 2 give 100.5, 200.5 and 300.5.
        for (const [position, amount] of (await field(page, '金额').all()).entries()) await amount.fill(`${position + 1}00.5`);
        await field(page, '备注').last().fill('含税');
      },
      path: '/contract/add-assign.json',
      // The amount belongs to the third row and the remark was typed into the last, so the split
      // must have come through with both on one share.
      stored: () => contract.shares.filter(({ assignAmount, remark }) => assignAmount === 300.5 && remark === '含税'),
    };
  },

  'the start of a signing': () => ({
    as: 'broker',
    address: 'sign/signDetail/signDetail?signTemplateId=2',
    // The order matters: the person identified first is expected as `signers[0]` in the stored
    // signing.
    async fill(page) {
      await forms.identify(page, '出租产权人', '周海', '330100700101001');
      await forms.identify(page, '承租产权人', '吴晴', '330100950202002');
    },
    button: /^发起签约/,
    path: '/sign/create-sign.json',
    failed: '发起签约失败',
    // This is the button that the next entry starts with, so seeing it shows that the signing can
    // now be sent.
    arrive: (page) => sees(page, '发送签署短信给客户'),
    stored: () => signs.find(({ stage, signers }) => stage === 'ready' && signers[0]?.name === '周海'),
  }),

  'the sending of a signing'() {
    const sign = ownSign(5);
    return {
      as: 'broker',
      address: `sign/sendContract/sendContract?signId=${sign.signId}`,
      async fill(page) {
        // The position is the last digit: the first signer gets 13912345670, the second
        // 13912345671. Each signer thus has a number of their own.
        for (const [position, { name }] of sign.signers.entries()) await page.getByLabel(`${name}的手机号`).fill(`1391234567${position}`);
      },
      button: '发送签署短信给客户',
      path: '/sign/sign.json',
      failed: '发送失败',
      arrive: (page) => sees(page, '撤销合同'),
      stored: () => signs.find(({ stage, signers }) => stage === 'sent' && signers[0]?.tel === '13912345670'),
    };
  },

  'an appointment'() {
    const { custId } = newBuyer();
    return {
      as: 'broker',
      address: `takeLook/lookDate/lookDate?custId=${custId}&custName=${buyerName}`,
      fill: (page) => forms.fillAppointment(page),
      button: '保存',
      path: '/look-appointment/save.json',
      failed: '保存失败',
      arrive: (page) => sees(page, '成功约看 1 个小区 1 个房源'),
      // The customer is new, so no older appointment can match. The address shows that the typed
      // place was stored too.
      stored: () => lookAppointments.find((booked) => booked.custId === custId && booked.address === '小区北门'),
    };
  },

  'a viewing'() {
    const [{ custId }, { houseId }] = [newBuyer(), ownHome()];
    // The viewing is opened from an appointment that already names the home, so the form does not
    // begin without one.
    const { appointmentId } = lookAppointments.add({
      corpId: 1,
      userId: 3,
      custId,
      status: 1,
      lookDate: now(),
      address: '',
      houses: [{ houseId, houseBizType: 2, detailId: 1 }],
    });
    return {
      as: 'broker',
      address: `takeLook/editLook/index?bizType=sell&custId=${custId}&appointmentId=${appointmentId}`,
      fill: (page) => forms.fillViewing(page, '很满意'),
      button: '保存',
      path: '/look/save-look.json',
      failed: '保存失败',
      // `topPage` is searched only after the detail page has arrived, so the words are read there
      // and not on the form.
      arrive: (page) => reaches(page, 'lookDetail/lookDetail').then(() => sees(topPage(page), '很满意')),
      stored: () => looks.find((look) => look.custId === custId && look.lookFiles.length === 1),
    };
  },

  'a colleague with another post': () => ({
    as: 'admin',
    address: 'user/edit?userId=3',
    async fill(page) {
      await tapThrough(page, '经纪人', '助理');
      // With a new post the department must be chosen again.
      await field(page, '部门').filter({ hasText: '请选择' }).click();
      // Chosen after the post, because a change of post clears the department.
      await tapThrough(page, '桥西店');
    },
    button: '保存',
    path: '/user/edit-user.json',
    failed: '请求出错，稍后尝试',
    arrive: at('user/details'),
    // Staff member 3 exists beforehand, so the new post and department are what tell the saved
    // record from the old one.
    stored: () => staff.find(({ userId, roleId, deptId }) => userId === 3 && roleId === 4 && deptId === 5),
  }),

  'a check of an empty home'() {
    const { houseId } = ownHome();
    return {
      as: 'broker',
      address: `houseDetails/manageLook/aloneLook/index?houseId=${houseId}`,
      async fill(page) {
        await page.getByRole('tab', { name: '下午' }).click();
        await topPage(page).getByPlaceholder('写点什么吧').fill('窗户关好了');
        await pickPhoto(page, buttonWith(page, '空看记录'));
        // Waits until the upload is over, so that the photo is part of the save.
        await topPage(page).locator('.tile:not(.waiting)').waitFor();
      },
      button: '确定',
      path: '/lookAloneLog/add-look-alone-log.json',
      failed: '保存失败',
      arrive: at('houseDetails/index'),
      // The log is new only if home, text and time of day all agree, as the home may have other
      // entries.
      stored: () => houseLogs.find((log) => log.houseId === houseId && log.content === '窗户关好了' && log.lookTime === '下午'),
    };
  },

  'a report to a project'() {
    const [{ custId }, { houseId }] = [newBuyer(), newHouses.first(({ status }) => status === '在售')!];
    return {
      as: 'broker',
      address: `newHouseReport/reportAdd?houseId=${houseId}`,
      fill: (page) => forms.fillReport(page, buyerName),
      button: '提交报备',
      path: '/houseNewReport/add.json',
      failed: '报备失败',
      arrive: atStart,
      // The customer was made for this entry, so any report for them comes from this form, and the
      // visit number shows that its input arrived.
      stored: () => reports.find((report) => report.custId === custId && report.visitNum === 3),
    };
  },
} satisfies Record<string, () => Save>;
