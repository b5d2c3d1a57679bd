/*
 * Puts together the panel of places to which a listing can be shared. The common targets come from
 * `houseTargets` and are wrapped by `counted` and `logged`, which add their records before they
 * call the original `run`; the others are built here. Nothing is requested while the list is
 * built, since each target does its work in `run`. Targets that load data first call `stayHere`
 * before the wait and give up without a message if `isHere` no longer holds afterwards.
 */
import { $toast } from '@/app/overlay';
import { globalData } from '@/app/globalData';
import { open, stayHere } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { isInstalled } from '@/platform/launch';
import { plugin } from '@/platform/plugins';
import { system } from '@/platform/system';
import { houseApi } from '@/services/house/api';
import { launchDouyinProgram, shareApi, type WxSph } from '@/services/share/api';
import { houseTargets, type ShareTarget } from '@/services/share/houseTargets';
import { xhsHouseShareTitle, xhsShare } from '@/services/share/xhsShare';
import { $log } from '@/utils/aliLog';
import { fileUrl } from '@/utils/config';
import { commaList } from '@/utils/lists';
import { optional } from '@/utils/replies';
import type { HouseDetail } from '../houseDetail';

/** Whether the app offers to write texts by AI. */
export function showsAi() {
  const { user, auth } = useGlobal();
  // The setting is a list of ids as text, so the user's id is made a string before it is compared.
  const isExempt = commaList(import.meta.env.VITE_AI_EXEMPT_USER_IDS).includes(String(user.userId));
  // `aiClose` matters only if `versionHigher` is set, and must then be '否'. `qzCheat` or an exempt
  // user hides the offer in any case.
  return !globalData.qzCheat && !isExempt && (auth.aiClose === '否' || !globalData.versionHigher);
}

const listing = ({ houseId, house: { bizType, houseType } }: HouseDetail) => ({ houseId, bizType, houseType });

/** The service counts the share. */
const counted = (target: ShareTarget, { houseId }: HouseDetail): ShareTarget => ({
  ...target,
  run() {
    // Not awaited, so the share starts without waiting for the count.
    void optional(shareApi.addVideoLog(houseId));
    return target.run();
  },
});

/** The share leaves a usage record. */
const logged = (target: ShareTarget, { houseId }: HouseDetail, fromType: number): ShareTarget => ({
  ...target,
  run() {
    // Read when the user taps, not when the list is built, so the record has the portal's state at
    // that moment.
    const codeType = useGlobal().portal.portalOpen ? 1 : 3;
    $log({ type: 6, action: 'share', extJson: { houseId, fromType, codeType } });
    return target.run();
  },
});

async function toDouyin({ houseId, house: { bizType } }: HouseDetail) {
  const isHere = stayHere();
  const { ok, data, msg } = await shareApi.getDouyinShareParams(houseId);
  if (!isHere()) return;
  if (!ok || !data) return $toast(msg || '分享失败');
  // The parameters carry the ids as strings and are encoded by `URLSearchParams` before they join
  // the path.
  const query = new URLSearchParams({ houseId, corpId: String(data.corpId), userId: String(useGlobal().user.userId), bizType });
  if (!(await launchDouyinProgram(data.appid, `pages/houseDetail/houseDetail?${query}`))) $toast('未安装抖音');
}

async function toXhs({ houseId, house, indoorImgs, houseTypeImgs, houseVideo }: HouseDetail, kind: 'images' | 'video') {
  if (!(await isInstalled('xhsdiscover'))) return $toast('未安装小红书');
  // Indoor pictures come first, then those of the floor plan. Only the first video can be shared,
  // and it may be missing.
  const images = [...indoorImgs, ...houseTypeImgs].map(({ url }) => url);
  const video = houseVideo[0]?.url;
  // Each kind needs only its own media: a listing without a video can still be shared with its
  // pictures.
  if (kind === 'images' && !images.length) return $toast('房源无图片');
  if (kind === 'video' && !video) return $toast('房源无视频');
  const isHere = stayHere();
  const texts = await optional(houseApi.getPortalDesc({ houseId }));
  if (!isHere()) return;
  const { portalTitle, portalDesc } = texts?.data ?? {};
  // The portal texts may be missing. An empty title is replaced by one made from the listing,
  // while a missing description becomes an empty text.
  xhsShare({ title: portalTitle || xhsHouseShareTitle(house), content: portalDesc ?? '', images, video }, kind);
}

/** Loads the state of the listing in WeChat channels, until the service has answered once. */
function channels(detail: HouseDetail) {
  // Kept between taps, because `channels` runs once for each list of targets. A reply without data
  // is stored as `{}` and isn't asked for again; a request that throws leaves this undefined, so
  // the next tap tries anew.
  let known: WxSph | undefined;
  return async () => {
    const isHere = stayHere();
    try {
      known ??= (await shareApi.getWxSph(detail.houseId)).data ?? {};
    } catch {
      return $toast('请求异常');
    }
    if (!isHere()) return;
    const { wxSphId, wxSphFeedId } = known;
    // One of the two ids is enough to go on.
    if (!wxSphId && !wxSphFeedId) return $toast('暂未关联视频号');
    open('/pages/houseTimeline/timelineText/index', { ...listing(detail), type: 'sph', wxSphId, wxSphFeedId });
  };
}

/** Where a listing can be shared to from this phone, in the order of the panel. */
export function shareTargets(detail: HouseDetail, addToBatch: () => void): ShareTarget[] {
  const isIos = system.platform === 'ios';
  const { friends, moments, poster, nineGrid, batch } = houseTargets(listing(detail), addToBatch, showsAi());
  // A target that doesn't fit the phone stands here as `false`, such as both 小红书 entries on iOS,
  // and is dropped at the end without disturbing the order.
  const targets: (ShareTarget | false)[] = [
    ...[...friends, moments, logged(poster, detail, 1), logged(nineGrid, detail, 3)].map((target) => counted(target, detail)),
    {
      label: '抖音好友',
      picture: fileUrl('erp/app/1013/dyFriend.png'),
      badge: fileUrl('erp/app/1013/dyFriendText3.png'),
      run: () => toDouyin(detail),
    },
    batch,
    !isIos && { label: '小红书图文', picture: fileUrl('erp/app/1015/xhs-image.jpg'), run: () => toXhs(detail, 'images') },
    !isIos && { label: '小红书视频', picture: fileUrl('erp/app/1015/xhs-video.jpg'), run: () => toXhs(detail, 'video') },
    !!plugin('KuaiShou-SdkWX') && {
      label: '快手',
      picture: fileUrl('erp/app/1015/kuaishou.jpg'),
      run: () => open('/pages/houseDetails/externalShare/index', { houseId: detail.houseId, type: '快手' }),
    },
    { label: '视频号', picture: fileUrl('erp/pc/1017/视频号.svg'), run: channels(detail) },
  ];
  return targets.filter((target) => !!target);
}
