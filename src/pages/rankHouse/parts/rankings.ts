/*
 * Names the rankings and supplies their pictures, the parameter for sharing one and the record of
 * a share.
 */
import { $shareFriendsLog } from '@/app/helpers';
import { useGlobal } from '@/modules/global';
import type { RankCondition, RankParam } from '@/services/rankHouse/api';
import { fileUrl } from '@/utils/config';

/** By type: the title for the banner, and the label for tabs and share records. */
export const rankings: Record<number, { title: string; label: string } | undefined> = {
  1: { title: '新上房源榜', label: '热门新上榜' },
  2: { title: '热搜房源榜', label: '热搜房源榜' },
  3: { title: '捡漏榜', label: '捡漏榜' },
  4: { title: '热搜新房榜', label: '热搜新房' },
};

export const rankPicture = (name: string) => fileUrl(`erp/app/static/rank-${name}`);

export const shareCover = rankPicture('house-banner-black.jpg');

/**
 * The company, user and template come after the spread, so they replace fields of the same name in
 * the condition. The whole is sent as one JSON string.
 */
export function shareParam(condition: RankCondition, template: number): RankParam {
  const { corp, user } = useGlobal();
  return { param: JSON.stringify({ ...condition, corpId: corp.corpId, shareUserId: user.userId, template }) };
}

/**
 * A type that `rankings` lacks is still logged, with an undefined title.
 */
export const addShareLog = (subType: number) =>
  $shareFriendsLog({ from: 'app', type: '榜单', title: rankings[subType]?.label, subType, url: shareCover });
