/*
 * Works out what a user may do from their role alone. Roles form a ladder, and each adds its own
 * words in `grants` to those of the roles before it. `may` answers for a single right, while
 * `rightsOf` spreads the same set into a record of booleans, from which the listings tab and the
 * app's start data are built. In `authOf` the company switches are spread after the rights, so a
 * switch with the same name as a right would win.
 */
import { words, type Words } from '../../frame/words';
import { switchesOf } from '../corp/configs';
import { corps } from '../corp/corps';
import type { RoleKey } from './roles';
import { profile, roleOf, type Staff } from './staff';

/**
 * Lowest role first. The position decides what is inherited, so moving a role changes the rights
 * of others too. A role left out here would get no rights at all, as `indexOf` gives -1 and the
 * slice is then empty; the type does not catch that.
 */
const order: RoleKey[] = ['assistant', 'broker', 'manager', 'admin'];

/** What each role may do beyond the one before it. */
const grants = {
  assistant: [
    'visitSellHouseZhuzhai visitSellHouseBieshu visitSellHouseZijianfang visitSellHouseXiezilou visitSellHouseShangpu',
    'visitSellHouseChangfang visitSellHouseCangku visitSellHouseChewei visitSellHouseTudi',
    'visitRentHouseZhuzhai visitRentHouseBieshu visitRentHouseZijianfang visitRentHouseXiezilou visitRentHouseShangpu',
    'visitRentHouseChangfang visitRentHouseCangku visitRentHouseChewei visitRentHouseTudi',
    'visitSomeModuleFromPhone findHouseInTheMap useContacts visitDict visitHouseNew visitAttend showPending',
    'uploadHouseImg editHouseImgSort errorCorrection showMatch',
  ],
  broker: [
    'addSellHouse addRentHouse editHouseOtherInfo editHousePrice viewHouseMinPrice editHouseMinPrice editHouseCellInfo',
    'editHouseSection editHouseLevel addHouseOwnerInfo editOwner viewHousePrivateRemark editHousePrivateRemark',
    'viewHousePapers uploadHousePapers uploadHouseTrust viewHouseTrustFile commitHouseKey editReturnHouseKey viewHouseKeyPw',
    'uploadHouseVideo delHouseImg turnHouseToInvalid turnHouseToTop turnPrivateHouseToPublic changeBizType editMlsHouse',
    'visitCustBuy visitCustFindRent addCust editCustLevel editCustSource editCustOtherInfo editCustContact addCustContact',
    'turnPrivateCustToPublic turnCustToInvalid viewCustLookLog viewCustListLookLog',
    'visitSellContract visitRentContract visitHouseNewContract addSellContract addRentContract addHouseNewContract',
    'addContractProgress useSignModule createSignFlow visitCloudHouse visitRptPoints viewSectionDisk useLoginPoster',
  ],
  manager: [
    'viewSealHouse turnHouseToSeal turnHouseToUnseal editHouseOwnerInfo editDelHouseTrust delHousePapers delHouseVideo',
    'editHouseCreateUser editHouseServiceUser editHouseImgUser editHouseVideoUser editHouseKeyUser editHouseTrustUser editHouseValidateUser',
    'editHouseNegotiateUser turnPublicHouseToPrivate turnPublicHouseToRush turnPrivateHouseToRush turnHouseFollowLogToTop delHouse',
    'editCustCreateUser editCustServiceUser turnPublicCustToPrivate turnPublicCustToRush turnPrivateCustToRush delCust',
    'turnCustFollowLogToTopScope editContract finishContract addContractIncome editContractProgress addContractAssign',
    'editContractAssign visitOtherUserContract visitContractPrivateInfo addContractReceipts editContractReceipts',
    'manageContractIncomeReceivable payOnline',
    'visitUserList addEditFreezeUser visitRptList visitSchoolManager addHouseNew auditHouseNewReport addNotice manageMlsUser',
    'editPortalNewsContent delPortalNews manualAssignXiansuo',
    'downLoadNoWatermarkImg downloadHouseVideo',
  ],
  admin: [
    'visitSysConfig visitCorpCert visitWriteOff visitPaidService visitProgressTemplate uploadCorpLoginPoster delNotice leaveDelUser',
    'delContract delContractIncome delContractReceipts',
    'useHouseNewDistributionModule',
  ],
} as const satisfies Record<RoleKey, readonly string[]>;

/**
 * Derived from the literal texts above, which is why they need `as const`: a right added there can
 * be used at once, and a misspelt name in a call to `may` fails the type check.
 */
export type Right = Words<(typeof grants)[RoleKey][number]>;

/**
 * One text in `grants` holds many rights with spaces between them, so they have to be split before
 * they can be compared.
 */
const wordsOf = (role: RoleKey) => words(...grants[role]);

/**
 * The role's own rights and those of the roles before it. For "manager" the index is 2, so the
 * slice takes the first three: assistant, broker and manager.
 */
const granted = (role: RoleKey) => new Set(order.slice(0, order.indexOf(role) + 1).flatMap(wordsOf));

/**
 * Looks at the role only. Whether the account is frozen, or which store or company the data
 * belongs to, has to be checked by the caller.
 */
export const may = (user: Staff, right: Right) => granted(roleOf(user).key).has(right);

/** Every right by name, true or false. */
export function rightsOf(user: Staff) {
  const own = granted(roleOf(user).key);
  // Goes through the rights of all roles, not just the user's, so that a right they lack is
  // present as false instead of missing: an assistant gets `visitDict` true and `addCust` false.
  return Object.fromEntries(order.flatMap(wordsOf).map((right) => [right, own.has(right)])) as Record<Right, boolean>;
}

/** The rights of one kind of listing, as the listings tab asks for them: `visitSellHouse…`. */
export const houseVisitRights = (user: Staff, bizType: 'Sell' | 'Rent') =>
  Object.fromEntries(Object.entries(rightsOf(user)).filter(([right]) => right.startsWith(`visit${bizType}House`)));

/** Rights and company settings as the app keeps them for all its pages. */
export const authOf = (user: Staff) => ({
  ...rightsOf(user),
  ...switchesOf(user.corpId),
  user: profile(user),
  corpCert: { originCert: !!corps.get(user.corpId)?.certified, isCert: !!corps.get(user.corpId)?.certified },
  /** "全部信息": sealed listings show no figures in lists. */
  sealType: may(user, 'viewSealHouse') ? '' : '全部信息',
  aiClose: '否',
  openVirtualTel: true,
  enableFaceprint: !!user.provesFace,
  isOnlyPortalOpen: false,
  xcxAvailable: true,
  hasPayOnlineAccount: true,
});
