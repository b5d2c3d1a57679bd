import { tell, $toast } from '@/app/overlay';
import { open, stayHere } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { system } from '@/platform/system';
import { houseApi } from '@/services/house/api';
import { fileUrl } from '@/utils/config';
import { shareMiniProgram } from './api';

export interface ShareTarget {
  label: string;
  picture: string;
  /** A small picture beside the label. */
  badge?: string;
  run: () => unknown;
}

/** A listing, or with the business type "new" a new-house project. */
interface SharedHouse {
  houseId: string;
  bizType: string;
  houseType?: string;
}

async function toWeChat({ houseId }: SharedHouse) {
  const isHere = stayHere();
  const { ok, page, msg } = await houseApi.getXcxShare({ houseId });
  if (!isHere()) return;
  if (ok && page) await shareMiniProgram({ id: useGlobal().originId, path: page });
  else $toast(msg || '分享失败');
}

/** A web link that opens the mini program in the WeChat that the user picks. */
async function toSecondWeChat({ houseId, bizType }: SharedHouse) {
  const isHere = stayHere();
  const { data, msg } = await (bizType === 'new' ? houseApi.getNewHouseXcxUrlLink : houseApi.getXcxUrlLink)({ houseId });
  if (!isHere()) return;
  if (data) open('/pages/webview/wv', {}, { send: { initData: data } });
  else void tell(msg || '获取分享链接失败', '分享失败', '确定');
}

const picture = (name: string) => fileUrl(`erp/app/share/${name}.png`);

/** Where both listings and projects can be shared to. With `ai`, the user can have the text for the moments written by AI. */
export function houseTargets(house: SharedHouse, addToBatch: () => void, ai = false) {
  const { houseId, bizType } = house;
  const friend: ShareTarget = { label: '微信好友', picture: picture('wxFriend'), run: () => toWeChat(house) };
  return {
    friends: system.platform === 'ios' ? [friend] : [friend, { ...friend, badge: picture('multiWx'), run: () => toSecondWeChat(house) }],
    moments: {
      label: '朋友圈',
      picture: picture('wxMoments'),
      badge: ai ? fileUrl('erp/app/1033/ds-full-logo.png') : undefined,
      run: () => open('/pages/houseTimeline/timelineText/index', { ...house, ds: ai ? 1 : 0 }),
    },
    poster: {
      label: '房源海报',
      picture: picture('housePoster'),
      run: () => open('/pages/housePoster/posterList/index', { houseId, bizType }),
    },
    nineGrid: {
      label: '九宫格',
      picture: picture('jiugongge'),
      run: () => open('/pages/houseTimeline/timelineDetail/index', { bizType, houseId }),
    },
    batch: { label: '加入房源清单', picture: picture('houseBatchShare'), run: addToBatch },
  };
}
