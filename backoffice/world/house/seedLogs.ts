import { lately, minutesAgo } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import { custs } from '../cust/custs';
import type { HouseLog } from './logs';
import { houses, type House } from './houses';
import { staff } from '../staff/staff';
import { sampleCall } from '../call/sampleCall';

type Entry = Omit<HouseLog, 'id' | 'houseId' | 'userId' | 'userName' | 'createTime'>;

const followUps = [
  '业主在家，随时可以看房。',
  '和业主沟通了价格，暂时不降。',
  '业主出差，下周回来再约看房。',
  '已带业主了解同小区近期成交，愿意再谈。',
  '钥匙已收，空置可直接带看。',
];

const followUp = (luck: Chance): Entry => ({ logType: '跟进', content: luck.pick(followUps) });

function call(luck: Chance): Entry {
  const connected = luck.odds(75);
  const told = connected
    ? { result: '已接通', duration: `${luck.int(1, 5)}分${luck.int(1, 59)}秒`, url: sampleCall(), urlStatus: 1 }
    : { result: '未接通', duration: '0秒', url: '', urlStatus: 4 };
  return { logType: '跟进-隐号拨打', content: JSON.stringify({ title: '隐号拨打业主', encrypt: false, ...told }) };
}

function viewing(luck: Chance, { corpId, bizType }: House): Entry {
  const wanted = bizType === 'sell' ? 'buy' : 'findRent';
  const { custId, custName, remark } = luck.pick(custs.find((cust) => cust.corpId === corpId && cust.bizType === wanted));
  return {
    logType: '带看',
    content: luck.pick(['客户对户型满意，想再比较价格。', '客户觉得采光一般，继续看同小区。', '客户意向较强，准备约业主面谈。']),
    custId,
    custName,
    remark,
    lookDate: minutesAgo(luck.int(1, 9) * 24 * 60).slice(0, 10),
    lookTime: `${luck.int(10, 18)}:30`,
    lookImg: `/files/photo/living/${luck.int(1, 40)}.jpg,/files/photo/bedroom/${luck.int(1, 40)}.jpg`,
  };
}

const emptyViewing = (luck: Chance): Entry => ({
  logType: '空看',
  content: '房屋空置，卫生良好，水电正常。',
  lookDate: minutesAgo(luck.int(1, 20) * 24 * 60).slice(0, 10),
  lookTime: '14:00',
  lookImg: `/files/photo/living/${luck.int(1, 40)}.jpg`,
});

const share = (luck: Chance): Entry => ({ logType: '分享', content: `分享${luck.pick(['微信好友', '朋友圈', '小程序'])}` });

const kinds = [followUp, followUp, followUp, call, viewing, emptyViewing, share];

const priceCut = (cut: number, { houseId }: House): Entry => ({
  logType: '房源降价',
  content: JSON.stringify({ content: `降价${cut}万，业主急需用款`, images: houseId % 3 ? [] : [`/files/photo/living/${houseId}.jpg`] }),
});

/** What has happened to every listing since it was put on the market. */
export function seedHouseLogs(): HouseLog[] {
  const luck = chance(80);
  return houses
    .all()
    .flatMap((house) => {
      const { houseId, createUserId, serviceUserId, hangTime, priceCuts } = house;
      const entry = (told: Entry, userId: number | undefined, createTime: string) => ({
        houseId,
        userId,
        userName: staff.get(userId)?.userName,
        createTime,
        ...told,
      });
      const later = () => lately(luck.int(0, 20 * 24 * 60), 2);
      return [
        entry({ logType: '挂牌', content: '新增房源' }, createUserId, hangTime),
        ...Array.from({ length: luck.int(1, 5) }, () => entry(luck.pick(kinds)(luck, house), serviceUserId ?? createUserId, later())),
        ...(serviceUserId && luck.odds(40) ? [entry(call(luck), serviceUserId, minutesAgo(luck.int(10, 2 * 24 * 60)))] : []),
        ...(priceCuts ? [entry(priceCut(priceCuts, house), serviceUserId ?? createUserId, later())] : []),
      ];
    })
    .map((log, index) => ({ id: index + 1, ...log }));
}
