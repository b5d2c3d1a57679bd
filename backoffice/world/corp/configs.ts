/*
 * Keeps each company's settings as text, with a shared set of defaults behind them. Only values
 * that were set are stored; `configOf` falls back to the default for the rest, and `isOn` and
 * `switchesOf` read through it. The default also decides which values `fits` accepts, so changing
 * one can change the validation of its setting.
 */
import { table } from '../../frame/table';

interface ConfigEntry {
  id: string;
  corpId: number;
  configName: string;
  configValue: string;
}

/** What a company starts with. Entries are found by their exact name; switches hold "是" or "否". */
const defaults = {
  是否启用公盘: '是',
  是否启用私盘: '是',
  是否启用抢盘: '是',
  是否启用私盘自动掉公盘: '否',
  是否启用公盘自动掉抢盘: '否',
  是否启用私盘自动掉抢盘: '否',
  私盘自动掉为公盘天数: '15',
  公盘自动掉为抢盘天数: '15',
  私盘自动掉为抢盘天数: '15',
  房源重复项按小区: '小区,栋座,单元,房号',
  房源重复项按地址: '区域,商圈,地址',
  房源重复项按车位: '小区,栋座,车位号',
  录入房源时小区名称是否允许手工录入: '是',
  二手房详情页展示门牌号: '否',
  租房详情页展示门牌号: '否',
  二手房列表页展示门牌号: '小区+栋座',
  租房列表页展示门牌号: '小区+栋座',
  启用SOS: '否',
  SOS隐藏等级: '',
  启用APP手机锁: '是',
  商业房源按小区录入: '否',
  房源跟进最少字数: '6',
  客源跟进最少字数: '6',
  私客上限: '30',
  查看门锁密码后须写跟进: '是',
  委托单必传: '是',
  委托视频必传: '否',
  带看照片须现场拍摄: '是',
  业主电话须为固话或手机号: '是',
  议价人降价幅度: '5',
  合同编号手工录入: '否',
  合同必须关联房源: '否',
  业绩分配方式: '比例',
};

/**
 * Taken from the keys of `defaults`, so a new setting is added there and nowhere else.
 */
export type ConfigName = keyof typeof defaults;

const configs = table<ConfigEntry>('id');

/**
 * Joins company and name into one key, which keeps the same setting of two companies apart.
 */
const idOf = (corpId: number, configName: string) => `${corpId} ${configName}`;

/**
 * `Object.hasOwn` ignores inherited names, so `toString` is not taken for a setting.
 */
export const isConfigName = (name: unknown): name is ConfigName => Object.hasOwn(defaults, String(name));

const plates = ['小区', '小区+栋座', '小区+栋座+单元', '小区+栋座+单元+房号'];

/** A switch must be "是" or "否", and a count must be a number. */
export function fits(name: ConfigName, value: string) {
  // Settings whose default is one of the `plates` accept just those four levels of detail.
  if (plates.includes(defaults[name])) return plates.includes(value);
  if (/^[是否]$/.test(defaults[name])) return /^[是否]$/.test(value);
  // A count runs from 1 to 999 without leading zeros, so 0, 007 and 1000 are refused. Settings
  // with other text as their default accept any value.
  return !/^\d+$/.test(defaults[name]) || /^[1-9]\d{0,2}$/.test(value);
}

/**
 * `??` falls back only when no entry exists, so a stored empty text counts as a choice.
 */
export const configOf = (corpId: number, name: ConfigName) => configs.get(idOf(corpId, name))?.configValue ?? defaults[name];

/**
 * Anything other than "是" counts as off, so this suits switches only.
 */
export const isOn = (corpId: number, name: ConfigName) => configOf(corpId, name) === '是';

/**
 * Stores the value as given; `fits` is not called here, so a caller has to check it beforehand.
 */
export const setConfig = (corpId: number, configName: ConfigName, configValue: string) =>
  configs.add({ id: idOf(corpId, configName), corpId, configName, configValue });

/** The company's main settings, under the names that the app reads. */
export const switchesOf = (corpId: number) => ({
  usePublicMode: isOn(corpId, '是否启用公盘'),
  usePrivateMode: isOn(corpId, '是否启用私盘'),
  useRushMode: isOn(corpId, '是否启用抢盘'),
  enableCommercialHouseSectionMode: isOn(corpId, '商业房源按小区录入'),
  minWordOfHouseWriteFollow: Number(configOf(corpId, '房源跟进最少字数')),
  minWordOfCustWriteFollow: Number(configOf(corpId, '客源跟进最少字数')),
  usePublicCust: true,
  usePrivateCust: true,
  useRushCust: true,
  useSealMode: true,
  enableHouseLevel: true,
  enableHousePoint: true,
  enableHouseTrustUser: true,
  enableHouseImgUser: true,
  enableHouseVideoUser: true,
  enableHouseKeyUser: true,
  showHouseValidateUser: true,
  enableHousePhotoshootUser: false,
  enableHouseVRUser: false,
  enableHouseNegotiateUser: true,
  checkHouseKeyPasswordShouldFollowUp: isOn(corpId, '查看门锁密码后须写跟进'),
  enableSOS: isOn(corpId, '启用SOS'),
  enableAppDeviceLock: isOn(corpId, '启用APP手机锁'),
});
