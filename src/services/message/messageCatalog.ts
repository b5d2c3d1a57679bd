/*
 * Maps message codes, session kinds and pushed instructions to titles and page addresses. `titles`
 * is flattened into `msgTypeMap`, one entry per code, and `further` then adds actions and
 * sub-types to some of them. A tapped notification finds its address in `pushAction` by sub-type
 * or type, the button of a stored message uses the entry's own `action`, and an instruction to
 * open a page goes through `orderAction`. The tables are filled while the module loads, so the
 * helpers that build addresses must stand above the tables that call them.
 */
import type { RoutePath } from '@/app/pages';
import type { Id } from '@/utils/api';

/** An address up to the value of its last query key. */
type AddressStart = `${RoutePath}?${string}=`;

/** What a pushed event or a stored message is about. */
interface Instruction {
  bizId?: Id;
  /**
   * Extras beside the id: `houseWithType` reads `bizType`, SECTION_DISK reads `auditId` and
   * RISKCONTROL reads `tel`.
   */
  data?: { page?: string; bizType?: string; auditId?: Id; tel?: string };
}

/**
 * `titles` supplies the three required fields, `further` the optional ones. `type` is a plain text
 * that need not be a key of `pushAction`: 'temp' is none, which is why codes 1701 and 1702 each
 * carry a `subType`. That one is checked against the keys when compiling.
 */
interface MessageType {
  /** The kind of session for the message; "temp" messages belong to no session. */
  type: string;
  /** A more exact key of `pushAction` than the type. */
  subType?: keyof typeof pushAction;
  /**
   * The heading of the group; several codes share it.
   */
  messageMain: string;
  /**
   * The title of this one code, not to be confused with `type`.
   */
  messageType: string;
  /** The address that the button of a stored message opens. For "customize", the message page decides. */
  action?: (message: { bizId?: Id }) => string;
  /**
   * The label of the button, set here just for some visitor codes.
   */
  actionText?: string;
}

/**
 * A list of tuples and not an object, because types and even headings recur: 'visit' with '访客消息'
 * stands here twice. A code must occur once in the whole table, since a later entry would silently
 * replace an earlier one in `msgTypeMap`.
 */
const titles: [type: string, messageMain: string, messageTypes: Record<number, string>][] = [
  ['talk', '微聊-经纪人发送给客户', { 101: '文本消息', 102: '二手房卡片', 103: '新房卡片' }],
  ['talk', '微聊-客户发送给经纪人', { 201: '文本消息', 202: '二手房卡片', 203: '新房卡片' }],
  ['system', '更新通知', { 301: '更新前提醒', 302: '更新后通知' }],
  ['system', '系统通知', { 303: '系统通知' }],
  ['system', '活动公告', { 304: '活动公告' }],
  ['system', '数据监控', { 305: '频繁查看业主信息', 306: '频繁删除房源', 307: '频繁删除客源', 308: '频繁删除合同' }],
  ['system', '数据迁移', { 309: '导出成功', 310: '导入成功' }],
  ['system', '小程序官网', { 332: '授权成功', 333: '取消授权', 334: '审核通过', 335: '自动更新中', 336: '更新完成' }],
  ['system', '重新生成微信小程序二维码', { 337: '重新生成微信小程序二维码成功', 338: '重新生成微信小程序二维码失败' }],
  ['system', '重新生成移动端二维码', { 339: '重新生成移动端二维码成功', 340: '重新生成移动端二维码失败' }],
  ['system', '发布外网', { 345: '房源全量同步成功' }],
  ['system', '电子签约', { 350: '邀请认证公章' }],
  ['system', '获客官网', { 361: '小程序注册通知', 362: '小程序注册通知', 363: '小程序注册通知' }],
  ['system', '获客资讯', { 373: '获客资讯图片违规提醒' }],
  ['system', '抖音企业号', { 374: '抖音企业号授权失效' }],
  ['notice', '公告', { 401: '公告' }],
  [
    'house',
    '房源',
    {
      501: '新增房源',
      502: '变更相关人',
      503: '房源置顶',
      504: '房源置顶',
      505: '涨价',
      506: '降价',
      507: '退还钥匙提醒',
      508: '转为无效',
      509: '房源掉盘提醒',
      510: '房源掉盘提醒',
      511: '房源掉盘通知',
      512: '房源掉盘通知',
      513: '新增房源图片提醒',
      514: '写提醒',
      515: '带看提醒',
      516: '写跟进提醒',
      517: '录音加密',
      518: '录音解密',
      519: '取消封盘',
      521: '单个房源转移',
      522: '批量房源转移',
      523: '开锁通知',
      524: '委托即将到期',
    },
  ],
  [
    'cust',
    '客源',
    {
      601: '变更相关人',
      602: '转为无效',
      603: '客源掉盘提醒',
      604: '客源掉盘提醒',
      605: '客源掉盘通知',
      606: '客源掉盘通知',
      607: '写提醒',
      608: '带看提醒',
      609: '写跟进提醒',
      610: '线索分配',
      612: '单个客源转移',
      613: '批量客源转移',
      614: '客源多次留资',
      615: '客源导入分配',
    },
  ],
  [
    'contract',
    '合同',
    { 701: '收佣提醒', 702: '业绩分配', 703: '租房到期', 704: '交易进度提醒', 705: '交易进度完成', 706: '提醒', 707: '写跟进提醒' },
  ],
  ['audit', '待审批', { 801: '待审批' }],
  ['audit', '审批结果', { 802: '审批撤回', 803: '提交人审批结果', 804: '审批人审批结果' }],
  ['audit', '审批转交', { 805: '提交人审批转交', 806: '审批人审批转交' }],
  ['goodNews', '喜报', { 901: '更新前提醒' }],
  ['salary', '薪资', { 1001: '本月薪资' }],
  ['salary', '奖惩', { 1002: '奖励通知', 1003: '惩罚通知' }],
  ['salary', '审核通知', { 1004: '审核通知', 1005: '撤销审核通知' }],
  ['visit', '访客消息', { 1101: '访客消息' }],
  ['visit', '业主委托', { 1102: '业主委托' }],
  [
    'visit',
    '访客消息',
    {
      1103: '客户来访',
      1104: '新客户留电话',
      1105: '客户咨询',
      1106: '领取红包',
      1107: '黑名单客户访问',
      1108: '房产估价申请',
      1109: '领取资料包',
      1110: '浏览资料包',
    },
  ],
  ['publish', '发布外网', { 1201: '房源全量同步成功' }],
  ['publish', '房产之窗', { 1202: '房源下架通知', 1203: '经纪人信用通知' }],
  [
    'report',
    '新房报备',
    {
      1301: '新房报备待审核',
      1302: '新房报备结果',
      1303: '新房报备进度更新',
      1304: '新房报备报备转交',
      1305: '到访审核',
      1306: '到访结果',
    },
  ],
  [
    'attend',
    '考勤消息',
    {
      1401: '考勤打卡上班提醒',
      1402: '考勤打卡下班提醒',
      1403: '外勤申请',
      1404: '外勤打卡审批结果',
      1405: '请假申请',
      1406: '请假申请审批结果',
    },
  ],
  ['temp', '临时消息', { 1701: '新的获客资讯', 1702: '新的房源关注' }],
  [
    'sign',
    '电子签约',
    { 1801: '签署完成', 1802: '公章授权提醒', 1803: '公章授权到期提醒', 1804: '实名认证到期提醒', 1805: '公章授权成功提醒' },
  ],
];

/**
 * Appends `bizId` as it is, without encoding, so the address has to end in "=" and the message
 * must have an id. With `bizId` 7, the action of code 401 gives
 * "/pages/notice/noticeDetail/index?noticeId=7".
 */
const opens =
  (address: AddressStart) =>
  ({ bizId }: { bizId?: Id }) =>
    address + bizId;
/**
 * Returns a marker instead of an address, so callers must test for it before they navigate.
 */
const customize = () => 'customize';

/** Further settings for some codes. */
const further: [codes: number[], fields: Partial<MessageType>][] = [
  [[401], { action: opens('/pages/notice/noticeDetail/index?noticeId=') }],
  [[801, 802, 803, 804, 805, 806], { action: customize }],
  [
    [1101, 1103, 1104, 1105, 1106, 1107, 1108, 1109, 1110],
    { action: opens('/pages/gainList/portalUserDetail/index?id='), actionText: '查看客户' },
  ],
  [[1102], { action: customize, actionText: '联系客户' }],
  [[1301, 1305], { action: opens('/pages/newHouseReport/reportDetail?type=2&reportId=') }],
  [[1302, 1303, 1306], { action: opens('/pages/newHouseReport/reportDetail?type=1&reportId=') }],
  [[1401, 1402, 1403, 1404, 1405, 1406], { action: customize }],
  [[1701], { subType: 'infomation' }],
  [[1702], { subType: 'collect' }],
  [[1801], { action: opens('/pages/sign/contractDetail/contractDetail?signId=') }],
  [[1802, 1803, 1804, 1805], { subType: 'seal' }],
];

/** The message types by their code. */
export const msgTypeMap: Partial<Record<Id, MessageType>> = Object.fromEntries(
  titles.flatMap(([type, messageMain, messageTypes]) =>
    Object.entries(messageTypes).map(([code, messageType]) => [code, { type, messageMain, messageType }]),
  ),
);
// Needs the finished `msgTypeMap`. Each code listed in `further` must also be in `titles`, because
// `Object.assign` throws on an undefined target and the module would then fail to load. Every code
// has an object of its own, so additions to one do not reach its neighbours.
for (const [codes, fields] of further) for (const code of codes) Object.assign(msgTypeMap[code]!, fields);

/**
 * Holds both ids because the entries of `pushAction` differ: those built by `session` read
 * `sessionId`, while `sign` and `seal` read `bizId`.
 */
interface Tapped {
  sessionId?: Id;
  bizId?: Id;
}

/**
 * The counterpart of `opens` for sessions: it appends `sessionId` and ignores `bizId`.
 */
const session =
  (address: AddressStart) =>
  ({ sessionId }: Tapped) =>
    address + sessionId;
/**
 * `id` is last in the address because the session id is appended to its end. For 'audit' and
 * session 12 the result is "/pages/message/messageDefault/index?type=audit&id=12".
 */
const messageList = (type: string) => session(`/pages/message/messageDefault/index?type=${type}&id=`);
/**
 * The same scheme with another page, used for houses, customers and contracts.
 */
const messageCards = (type: string) => session(`/pages/message/messageDetail/index?type=${type}&id=`);

/** The address that a tapped notification opens, by the message's `subType` or else its `type`. */
export const pushAction = {
  house: messageCards('house'),
  cust: messageCards('cust'),
  contract: messageCards('contract'),
  system: messageList('system'),
  goodNews: messageList('goodNews'),
  salary: messageList('salary'),
  visit: messageList('visit'),
  notice: messageList('notice'),
  audit: messageList('audit'),
  talk: session('/pages/message/messageTalk/index?sessionId='),
  attend: messageList('attend'),
  publish: messageList('publish'),
  sign: opens('/pages/sign/contractDetail/contractDetail?signId='),
  seal: opens('/pages/message/messageDefault/index?type=sign&id='),
  report: messageList('report'),
  infomation: session('/pages/gainInformation/infoDetail/index?id='),
  collect: session('/pages/gainList/portalUserDetail/index?id='),
};

/**
 * The address must already contain a "?", which its type demands, as the parameter is joined with
 * "&". An empty text, 0 or a missing value leaves the address unchanged.
 */
const withOptional = (address: `${RoutePath}?${string}`, name: string, value?: Id) => (value ? `${address}&${name}=${value}` : address);

/**
 * For `bizId` 5 and `bizType` 'rent', NINE_BLOCK gives
 * "/pages/houseTimeline/timelineDetail/index?houseId=5&bizType=rent"; without `bizType` it ends
 * after "houseId=5".
 */
const houseWithType =
  (address: RoutePath) =>
  ({ bizId, data }: Instruction) =>
    withOptional(`${address}?houseId=${bizId}`, 'bizType', data?.bizType);

/** The address that an instruction to open a page names. */
export const orderAction: Partial<Record<string, (instruction: Instruction) => string>> = {
  HOUSE_CORRECT_IMAGE: opens('/pages/houseDetails/correction/imgCorrection?houseId='),
  HOUSE_CORRECT_VIDEO: opens('/pages/houseDetails/correction/videoCorrection?houseId='),
  HOUSE_UPLOAD_IMAGE: houseWithType('/pages/houseDetails/managePic/editImage/index'),
  HOUSE_UPLOAD_VIDEO: houseWithType('/pages/houseDetails/editVideo/index'),
  NINE_BLOCK: houseWithType('/pages/houseTimeline/timelineDetail/index'),
  HOUSE_POSTER: houseWithType('/pages/housePoster/posterList/index'),
  // The approval's id is handed on only if the instruction has one.
  SECTION_DISK: ({ bizId, data }) => withOptional(`/pages/houseWash/washDisk/index?sectionDiskId=${bizId}`, 'auditId', data?.auditId),
  // 'new' leads to the project page, whose address carries no `bizType`. All other values, and a
  // missing one, lead to the listing page by way of `houseWithType`.
  HOUSE_COLLEAGUE_FORWARD: (instruction) =>
    instruction.data?.bizType === 'new'
      ? `/pages/newHouseDetails/index?houseId=${instruction.bizId}`
      : houseWithType('/pages/houseDetails/index')(instruction),
  PORTALARTICLE: opens('/pages/gainInformation/infoDetail/index?id='),
  REPORT: opens('/pages/newHouseReport/reportAdd?houseId='),
  // Works from the telephone number alone and needs no `bizId`. Without a number the address ends
  // in "tel=", since the fallback keeps the word "undefined" out of it.
  RISKCONTROL: ({ data }) => `/pages/riskManage/index?tel=${data?.tel ?? ''}`,
  PORTAL_USER: opens('/pages/gainList/portalUserDetail/index?id='),
};

/** The session kinds by the number that sessions carry. */
export const sessionTypeRange: Record<number, string> = {
  0: '',
  1: '',
  2: 'talk',
  3: 'system',
  4: 'notice',
  5: 'house',
  6: 'cust',
  7: 'contract',
  8: 'audit',
  9: 'goodNews',
  10: 'salary',
  11: 'visit',
  12: 'publish',
  13: 'report',
  14: 'attend',
  15: '',
  16: '',
  17: 'gain',
  18: 'sign',
};
