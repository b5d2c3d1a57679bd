import { tell, $toast } from '@/app/overlay';
import { globalData } from '@/app/globalData';
import { open } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { isInstalled } from '@/platform/launch';
import { plugin } from '@/platform/plugins';
import { system } from '@/platform/system';
import { houseApi } from '@/services/house/api';
import { launchDouyinProgram, shareApi, shareMiniProgram, type WxSph } from '@/services/share/api';
import { xhsHouseShareTitle, xhsShare } from '@/services/share/xhsShare';
import { $log } from '@/utils/aliLog';
import { fileUrl } from '@/utils/config';
import { userIds } from '@/utils/edition';
import { optional } from '@/utils/replies';
import type { HouseDetail } from '../houseDetail';

export interface ShareTarget {
  label: string;
  picture: string;
  /** A small picture beside the label. */
  badge?: string;
  /** The service counts the share. */
  counted?: boolean;
  run: (detail: HouseDetail) => unknown;
}

/** Whether the app offers to write texts by AI. */
export function showsAi() {
  const { user, auth } = useGlobal();
  const isExempt = userIds(import.meta.env.VITE_AI_EXEMPT_USER_IDS).includes(String(user.userId));
  return !globalData.qzCheat && !isExempt && (auth.aiClose === '否' || !globalData.versionHigher);
}

async function toWeChat({ houseId }: HouseDetail) {
  const { ok, page, msg } = await houseApi.getXcxShare({ houseId });
  if (ok && page) await shareMiniProgram({ id: useGlobal().originId, path: page });
  else $toast(msg || '分享失败');
}

/** A web link that opens the mini program in the WeChat that the user picks. */
async function toSecondWeChat({ houseId }: HouseDetail) {
  const { data, msg } = await houseApi.getXcxUrlLink({ houseId });
  if (data) open('/pages/webview/wv', {}, { send: { initData: data } });
  else void tell(msg || '获取分享链接失败', '分享失败', '确定');
}

const listing = ({ houseId, house: { bizType, houseType } }: HouseDetail) => ({ houseId, bizType, houseType });

function logShare({ houseId }: HouseDetail, fromType: number) {
  const codeType = useGlobal().portal.portalOpen ? 1 : 3;
  $log({ type: 6, action: 'share', extJson: { houseId, fromType, codeType } });
}

function toPoster(detail: HouseDetail) {
  const { houseId, bizType } = listing(detail);
  logShare(detail, 1);
  open('/pages/housePoster/posterList/index', { houseId, bizType });
}

function toNineGrid(detail: HouseDetail) {
  const { houseId, bizType } = listing(detail);
  logShare(detail, 3);
  open('/pages/houseTimeline/timelineDetail/index', { bizType, houseId });
}

async function toDouyin({ houseId, house: { bizType } }: HouseDetail) {
  const { ok, data, msg } = await shareApi.getDouyinShareParams(houseId);
  if (!ok || !data) return $toast(msg || '分享失败');
  const query = new URLSearchParams({ houseId, corpId: String(data.corpId), userId: String(useGlobal().user.userId), bizType });
  if (!(await launchDouyinProgram(data.appid, `pages/houseDetail/houseDetail?${query}`))) $toast('未安装抖音');
}

async function toXhs({ houseId, house, indoorImgs, houseTypeImgs, houseVideo }: HouseDetail, kind: 'images' | 'video') {
  if (!(await isInstalled('xhsdiscover'))) return $toast('未安装小红书');
  const images = [...indoorImgs, ...houseTypeImgs].map(({ url }) => url);
  const video = houseVideo[0]?.url;
  if (kind === 'images' && !images.length) return $toast('房源无图片');
  if (kind === 'video' && !video) return $toast('房源无视频');
  const texts = await optional(houseApi.getPortalDesc({ houseId }));
  const { portalTitle, portalDesc } = texts?.data ?? {};
  xhsShare({ title: portalTitle || xhsHouseShareTitle(house), content: portalDesc ?? '', images, video }, kind);
}

/** The listing's place in WeChat channels is asked for until the service has answered once. */
function channels() {
  let known: WxSph | undefined;
  return async (detail: HouseDetail) => {
    try {
      known ??= (await shareApi.getWxSph(detail.houseId)).data ?? {};
    } catch {
      return $toast('请求异常');
    }
    const { wxSphId, wxSphFeedId } = known;
    if (!wxSphId && !wxSphFeedId) return $toast('暂未关联视频号');
    open('/pages/houseTimeline/timelineText/index', { ...listing(detail), type: 'sph', wxSphId, wxSphFeedId });
  };
}

const share = (name: string) => fileUrl(`erp/app/share/${name}.png`);

/** Where a listing can be shared to from this phone, in the order of the panel. */
export function shareTargets(addToBatch: () => void): ShareTarget[] {
  const isIos = system.platform === 'ios';
  const ai = showsAi();
  const targets: (ShareTarget | false)[] = [
    { label: '微信好友', picture: share('wxFriend'), counted: true, run: toWeChat },
    !isIos && { label: '微信好友', picture: share('wxFriend'), badge: share('multiWx'), counted: true, run: toSecondWeChat },
    {
      label: '朋友圈',
      picture: share('wxMoments'),
      badge: ai ? fileUrl('erp/app/1033/ds-full-logo.png') : undefined,
      counted: true,
      run: (detail) => open('/pages/houseTimeline/timelineText/index', { ...listing(detail), ds: ai ? 1 : 0 }),
    },
    { label: '房源海报', picture: share('housePoster'), counted: true, run: toPoster },
    { label: '九宫格', picture: share('jiugongge'), counted: true, run: toNineGrid },
    { label: '抖音好友', picture: fileUrl('erp/app/1013/dyFriend.png'), badge: fileUrl('erp/app/1013/dyFriendText3.png'), run: toDouyin },
    { label: '加入房源清单', picture: share('houseBatchShare'), run: addToBatch },
    !isIos && { label: '小红书图文', picture: fileUrl('erp/app/1015/xhs-image.jpg'), run: (detail) => toXhs(detail, 'images') },
    !isIos && { label: '小红书视频', picture: fileUrl('erp/app/1015/xhs-video.jpg'), run: (detail) => toXhs(detail, 'video') },
    !!plugin('KuaiShou-SdkWX') && {
      label: '快手',
      picture: fileUrl('erp/app/1015/kuaishou.jpg'),
      run: ({ houseId }) => open('/pages/houseDetails/externalShare/index', { houseId, type: '快手' }),
    },
    { label: '视频号', picture: fileUrl('erp/pc/1017/视频号.svg'), run: channels() },
  ];
  return targets.filter((target) => !!target);
}
