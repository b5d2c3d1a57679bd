import { form, json, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** A short video about property that brought its author many enquiries. */
export interface HotVideo {
  id: Id;
  title?: string;
  coverUrl?: string;
  /** Opens the video in the platform's app. */
  schemaUrl?: string;
  /** In ms. */
  videoDuration?: number;
  avatarThumb?: string;
  bloggerName?: string;
  followerCount?: number;
  consultNum?: number;
  likeCnt?: number;
  commentCnt?: number;
  netNewFans?: number;
}

interface HotVideoDetail extends HotVideo {
  /** The platform's own keys of the video and of its author. */
  videoId?: string;
  secUserId?: string;
  publishTime?: string;
  shareCnt?: number;
  /** The author's likes and videos. */
  totalFavorited?: number;
  awemeNum?: number;
}

interface VideoComment {
  avatarUrl?: string;
  nickName?: string;
  content?: string;
  commentTime?: string;
}

export interface HotQuery {
  followerCountBegin?: number;
  followerCountEnd?: number;
  days?: number;
  sortType?: number;
}

export interface FoundWords {
  敏感词?: string[];
  禁用词?: string[];
}

export const hotVideoApi = {
  listHotVideos: form<ApiReply<HotVideo[]>, HotQuery & { pageNo: number }>('/kiv-hot-video/hot-list.json'),
  getHotVideo: form<ApiReply<HotVideoDetail>, { id: Id }>('/kiv-hot-video/hot-detail.json'),
  listComments: form<ApiReply<VideoComment[]>, { awemeId: Id; offset: number; reply: 0 }>('/kiv-hot-video/hot-comment-list.json'),
  extractText: json<ApiReply<{ text?: string }>, { videoUrl: string }>('/kiv-hot-video/extract-text.json'),
  optimizeText: json<ApiReply<{ text?: string }>, { text: string }>('/kiv-hot-video/optimize-text.json'),
  detectWords: json<ApiReply<{ result?: FoundWords }>, { text: string }>('/kiv-hot-video/detect-prohibited-words.json'),
};
