/*
 * Builds sample approvals for changes to listings. For each operation, `samples` pairs a test for
 * suitable listings with a function that prepares the reviewer's view, the new fields and the log
 * entry. `houseSamples` draws listings from one shared pool, first for the single operations and
 * then for two batches, and does so for sales before rentals. The prepared values are kept in the
 * approval's `apply`, which hands them to `change` when the last step passes.
 */
import { daysAgo, now } from '../../../frame/dates';
import { sampleCall } from '../../call/sampleCall';
import { codeOf, type HouseOperation } from '../../house/changes';
import { houses, type House } from '../../house/houses';
import { imagesOf, replaceImages } from '../../house/images';
import { logHouse } from '../../house/logs';
import { owners, ownersOf } from '../../house/owners';
import { protectedIds } from '../../house/protections';
import { houseRow } from '../../house/rows';
import { sampleVideo } from '../../house/sampleVideo';
import { nameOf, staff, type Staff } from '../../staff/staff';
import { dealer, demoBroker, filed } from './sample';

/**
 * One prepared change. Its parts are built together, so that the reviewer, the listing and the log
 * agree.
 */
interface Sample {
  /** What the reviewer sees beside the listing. */
  shown: object;
  /**
   * Left out if the change doesn't touch the listing's own fields, as with a new owner.
   */
  fields?: Partial<House>;
  /** What else it changes. */
  apply?: () => unknown;
  /**
   * The last arguments of `logHouse`, in its order.
   */
  log: [logType: string, content: string, more?: object];
}

/**
 * Counts forward from today: `day(15)` is in fifteen days, `day(-2)` was two days ago. Ten
 * characters keep the date without the time.
 */
const day = (ahead: number) => daysAgo(-ahead).slice(0, 10);
const recording = () => ({ content: '本地录音', recording: { url: sampleCall(), urlStatus: 1 } });
/**
 * Listing 12 has its living room at `/files/photo/living/512.jpg`. The path depends only on the
 * kind and the id, so repeated calls give the same picture.
 */
const photo = (kind: string, { houseId }: House) => `/files/photo/${kind}/${houseId + 500}.jpg`;
/**
 * The living room comes first; its picture also becomes the listing's `houseImg`.
 */
const indoor = (house: House) =>
  Object.entries({ living: '客厅', bedroom: '主卧', kitchen: '厨房' }).map(([kind, imgDesc]) => ({ url: photo(kind, house), imgDesc }));
const urls = (images: { url: string }[]) => images.map(({ url }) => url);

const isValid = ({ status }: House) => status === '有效';
const isHome = (house: House) => isValid(house) && house.houseType === '住宅';
/**
 * A correction needs an old picture to compare with the new one.
 */
const isPictured = (house: House) => isHome(house) && !!house.houseImg;

/**
 * The `Record` type demands an entry for every operation. The order of the entries counts: earlier
 * ones pick their listings first, and the position decides whether a rental sample was rejected or
 * withdrawn.
 */
const samples: Record<HouseOperation, [suits: (house: House) => boolean, change: (house: House, user: Staff) => Sample]> = {
  UploadImg: [
    isPictured,
    (house) => ({
      shown: {
        imgList: { indoorImg: indoor(house), houseTypeImg: imagesOf(house, ['3']), outdoorImg: imagesOf(house, ['4']) },
        vrUrl: house.vrUrl,
      },
      fields: { houseImg: photo('living', house) },
      // Replaces only the images of kind 1, the indoor ones. The floor plans and outdoor images in
      // `shown` are the present ones and stay.
      apply: () => replaceImages(house, '1', indoor(house)),
      log: ['上传图片', `上传了3张图片|${urls(indoor(house))}`],
    }),
  ],
  Correct: [
    isPictured,
    (house, { userId, userName }) => {
      // Goes to the reviewer and into the log. A picture without a known uploader is put down to
      // “系统”.
      const told = {
        reason: '原图是两年前拍的，业主已重新布置',
        oldImgUserName: nameOf(house.houseImgUserId) ?? '系统',
        newImgUserName: userName,
      };
      // The old addresses are read now, because `apply` replaces those images and the log must
      // still name them.
      const [oldIndoorImg, indoorImg] = [urls(imagesOf(house, ['1'])), urls(indoor(house))];
      return {
        shown: { correctType: 1, ...told, oldIndoorImg, indoorImg },
        fields: { houseImg: indoorImg[0], houseImgUserId: userId },
        apply: () => replaceImages(house, '1', indoor(house)),
        log: [
          '纠错图片',
          JSON.stringify({ content: '纠错了房源图片', ...told, oldImgList: oldIndoorImg.join(), imgList: indoorImg.join() }),
        ],
      };
    },
  ],
  UploadVideo: [
    (house) => isHome(house) && !house.videoStatus,
    (house, { userId }) => ({
      shown: { videoUrl: sampleVideo() },
      fields: { videoStatus: 1, houseVideoUserId: userId },
      // The listing's fields hold only the status and the uploader; the video itself is stored
      // among the images, as kind 5.
      apply: () => replaceImages(house, '5', [{ url: sampleVideo() }]),
      log: ['上传视频', `上传了房源视频|${sampleVideo()}`],
    }),
  ],
  UploadKey: [
    (house) => isHome(house) && house.keyStatus === '无',
    ({ houseId }, { userId, userName }) => {
      const where = { keyNo: `W${houseId}`, keyDept: 4, keyDeptName: '武林店', keyFile: '/files/paper/key.png' };
      // One object feeds the reviewer's view and the listing's fields, and the log takes its
      // number and file from it. The reviewer gets the holder's name, the listing the id.
      const key = { keyStatus: '有', lookType: '有钥匙', ...where, keyDate: day(-2), keyRemark: '两把，含门禁卡' } as const;
      return {
        shown: { uploadKey: { ...key, keyUserName: userName } },
        fields: { ...key, keyUserId: userId },
        log: ['上传钥匙', `有钥匙，钥匙编号：${key.keyNo}|${key.keyFile}`],
      };
    },
  ],
  UploadTrust: [
    (house) => isValid(house) && house.trustType === '无委托书',
    ({ houseId }, { userId, userName }) => {
      const papers = {
        trustNo: `WT${houseId}`,
        trustFile: '/files/paper/trust.png',
        trustVideo: sampleVideo(),
        trustRemark: '业主本人签字',
      };
      // The term runs from two days ago to 88 days ahead, 90 days in all.
      const trust = { trustType: '独家', trustBegin: day(-2), trustEnd: day(88), ...papers };
      return {
        shown: { uploadTrust: { ...trust, trustUserName: userName } },
        fields: { ...trust, trustUserId: userId },
        log: ['上传委托', `独家，委托期限：${trust.trustBegin} - ${trust.trustEnd}|${trust.trustFile}`],
      };
    },
  ],
  ChangePrice: [
    (house) => isValid(house) && house.price > 100,
    ({ bizType, price: former, priceUnit, area, priceCuts = 0 }) => {
      // A price of 200 is cut by 6 to 194. Since only prices above 100 are taken, the cut is at
      // least 3 and can't round to nothing.
      const cut = Math.round(former * 0.03);
      // Rounding to two decimals removes the tiny remainders that subtracting fractions can leave.
      const price = Math.round((former - cut) * 100) / 100;
      const changePrice = {
        content: `降价${cut}${priceUnit}，由${former}${priceUnit}调整为${price}${priceUnit}，理由：业主急于成交`,
        images: [],
      };
      // A sale at 194 with an area of 97 gets a unit price of 1,940,000 / 97 = 20,000, and the cut
      // is added to the earlier `priceCuts`. A rental changes only its price and `priceTime`.
      return {
        shown: { changePrice, recording: recording() },
        fields: {
          price,
          priceTime: now(),
          ...(bizType === 'sell' && { unitPrice: Math.round((price * 10_000) / area), priceCuts: priceCuts + cut }),
        },
        log: ['房源降价', JSON.stringify(changePrice), { recording: recording() }],
      };
    },
  ],
  EditOwner: [
    isValid,
    ({ houseId }) => {
      // Copies just the two fields that are compared, so the approval keeps the old list even
      // after an owner is added.
      const oldOwnerList = ownersOf(houseId).map(({ ownerName, tel }) => ({ ownerName, tel }));
      // Listing 12 ends the number with 0012, so each listing gets a different one.
      const added = { ownerName: '林女士', tel: `1390001${String(houseId).padStart(4, '0')}` };
      return {
        shown: { editHouseOwner: { oldOwnerList, ownerList: [...oldOwnerList, added], remark: '补充共有产权人' } },
        // Adds only the new owner, as the others are already stored.
        apply: () => owners.add({ houseId, ...added }),
        log: ['编辑业主', '编辑了业主信息'],
      };
    },
  ],
  LookAlone: [
    isValid,
    (house) => {
      // `||` also replaces an empty picture address, not just a missing one.
      const houseLookAlone = {
        content: '采光好，保养得不错，可以主推。',
        lookDate: day(-2),
        lookTime: '上午',
        lookImg: house.houseImg || photo('bare', house),
      };
      // Without `fields` or `apply`, passing this leaves the listing's values alone and only adds
      // the log entry.
      return { shown: { houseLookAlone }, log: ['空看', houseLookAlone.content, houseLookAlone] };
    },
  ],
  Seal: [
    isValid,
    (_, { userId, userName }) => {
      // The seal ends at midnight, at the start of the fifteenth day from now.
      const [reason, unsealTime] = ['客户已交意向金，等业主回来签约', `${day(15)} 00:00:00`];
      return {
        shown: { turnSeal: { dutyUserName: userName, reason, imgs: '/files/paper/deed.png', unsealTime } },
        fields: { seal: true, sealReason: reason, unsealTime, dutyUserId: userId },
        log: ['封盘', `${reason}，封盘后负责人：${userName}|/files/paper/deed.png`],
      };
    },
  ],
  TurnOpenType: [
    (house) => isValid(house) && house.openType === '私盘',
    () => ({
      shown: { turnOpenType: { oldOpenType: '私盘', newOpenType: '公盘' } },
      fields: { openType: '公盘' },
      log: ['转换盘别', '由私盘转为公盘'],
    }),
  ],
  TurnInvalid: [
    isValid,
    () => {
      const reason =
        '业主家里商量之后改了主意，打算先自己用两年，暂时不再考虑。已和业主约好，后年春节之后再联系，到时候仍然优先委托我们门店。';
      // The log line carries only the short cause. The full reason and the recording go into its
      // extra data.
      return {
        shown: { turnInvalid: { subStatus: '暂缓', reason }, recording: recording() },
        fields: { status: '无效', subStatus: '暂缓', invalidReason: reason, top: 0, topUserId: undefined },
        log: ['转为无效', '转为无效，无效原因：暂缓', { extData: { recording: recording(), remark: reason } }],
      };
    },
  ],
  InvalidToValid: [
    ({ status }) => status === '无效',
    (_, { userId }) => ({
      shown: { turnValid: { openType: '公盘', remark: '业主来电，重新委托' } },
      fields: {
        status: '有效',
        openType: '公盘',
        subStatus: undefined,
        invalidReason: undefined,
        serviceUserId: userId,
        validateUserId: userId,
        hangTime: now(),
      },
      log: ['获取房源', '无效转有效，转为公盘'],
    }),
  ],
};

/**
 * Runs when an approval passes, once for each listing. `apply` comes first: if it throws, neither
 * the listing's fields nor the log have been touched.
 */
function change(user: Staff, house: House, { fields = {}, apply, log: [logType, content, more] }: Sample) {
  apply?.();
  houses.update(house.houseId, fields);
  logHouse(user, house.houseId, logType, content, more);
}

/** There are two samples of each operation: the one for a sale waits, the one for a rental was rejected or withdrawn. */
export function houseSamples() {
  // The demo broker's own listings get no approvals, so that every operation can be tried on them.
  const isFree = ({ houseId, seal, serviceUserId }: House) => !seal && !protectedIds.includes(houseId) && serviceUserId !== demoBroker;
  // One dealer serves sales, rentals and batches, so no listing is in two samples. The listings
  // must be older than three days, so that they were there before their approval was filed.
  const take = dealer(houses.find((house) => house.corpId === 1 && house.hangTime < daysAgo(3) && isFree(house)));

  return (['sell', 'rent'] as const).flatMap((business, side) => {
    // An operation for which no listing is left simply gives no sample.
    const single = Object.entries(samples).flatMap(([operation, [suits, sampleOf]], position) =>
      take((house) => house.bizType === business && suits(house)).map((house) => {
        // Listings without a serving broker are filed by the demo broker.
        const user = staff.get(house.serviceUserId ?? demoBroker)!;
        // Built once, so that `shown` and the later `apply` use the same values.
        const sample = sampleOf(house, user);
        const filing = {
          bizType: codeOf(house, operation as HouseOperation),
          bizId: house.houseId,
          auditData: { house: houseRow(house), ...sample.shown },
        };
        // Sales wait with status 0. Among rentals, positions 0, 3, 6 and 9 were withdrawn, such as
        // `UploadImg` and `UploadKey`; the others were rejected.
        return filed({ ...filing, apply: () => change(user, house, sample) }, user.userId, side ? (position % 3 ? -1 : -2) : 0);
      }),
    );

    // `code` is the one for sales, and the next number is for rentals: 91 and 92, or 93 and 94.
    function batch(code: number, count: number, suits: (house: House) => boolean, sample: Sample) {
      // May find fewer than `count` listings, since the single samples have already taken theirs.
      const list = take((house) => house.bizType === business && isValid(house) && suits(house), count);
      // Each listing gets its own update and log entry, all in the demo broker's name.
      const apply = () => list.forEach((house) => change(staff.get(demoBroker)!, house, sample));
      const filing = { bizType: String(code + side), bizId: 0, auditData: { houseList: list.map(houseRow), ...sample.shown }, apply };
      return filed(filing, demoBroker, side ? -1 : 0);
    }

    const batchTurnInvalid = { subStatus: '信息有误', reason: '业主电话均已停机' };
    return [
      ...single,
      batch(91, side ? 2 : 12, ({ openType, keyStatus }) => openType === '公盘' && keyStatus === '无', {
        shown: { batchTurnInvalid },
        fields: {
          status: '无效',
          subStatus: batchTurnInvalid.subStatus,
          invalidReason: batchTurnInvalid.reason,
          top: 0,
          topUserId: undefined,
        },
        log: ['转为无效', '转为无效，无效原因：信息有误'],
      }),
      batch(93, 3, ({ openType }) => openType === '抢盘', {
        shown: { batchTurnOpenType: { openType: '公盘' } },
        fields: { openType: '公盘', serviceUserId: demoBroker },
        log: ['获取房源', '获取抢盘，转为公盘'],
      }),
    ];
  });
}
