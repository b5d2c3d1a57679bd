import type { Paging } from '@/composables/pagedList';
import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** What a lead wrote under one of the company's videos, or in its live room. */
export interface LeadComment {
  avatar?: string;
  nickName?: string;
  content?: string;
  publishTime?: string;
  companyName?: string;
  /** The text of the video. */
  desc?: string;
  /** The account that streamed. */
  iesName?: string;
  liveStartTime?: string;
  liveEndTime?: string;
}

interface PrivateMessage {
  /** 1 the lead, else the company. */
  senderType?: number;
  avatarUrl?: string;
  name?: string;
  publishTime?: string;
  content?: string;
}

type PageOf<Row> = ApiReply<{ records?: Row[]; total?: number }>;
type OfLead = Paging & { portalShareUserId: Id };

/** What leads have written on the short-video platform. */
export const traceApi = {
  listVideoComments: form<PageOf<LeadComment>, OfLead>('/portal/list-video-comment.json'),
  listLiveComments: form<PageOf<LeadComment>, OfLead>('/portal/list-live-comment.json'),
  listLeadMessages: form<PageOf<PrivateMessage>, OfLead>('/portal/list-douyin-conversation-msg.json'),
  listCustMessages: form<PageOf<PrivateMessage>, Paging & { custId: Id }>('/cust/list-douyin-conversation-msg.json'),
};

export const commentKinds = {
  video: { title: '视频评论', list: traceApi.listVideoComments },
  live: { title: '直播间评论', list: traceApi.listLiveComments },
};
