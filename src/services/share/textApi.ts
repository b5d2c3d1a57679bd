/*
 * Declares the requests for the texts that go with a shared house: templates, short links, the
 * data for the moments and AI writing. Listings and new-house projects have separate addresses,
 * and a caller gets the right group by business type instead of choosing for each request.
 * `useHouseText`, for example, takes its short link that way. For an AI text, the initial request
 * comes first, because its reply is part of the later ones.
 */
import { form, json, type Id } from '@/utils/api';
import { request, type ApiReply } from '@/utils/request';

/**
 * `useHouseText` passes the `id` to the page where a template is chosen; a text that was not made
 * from a template has none.
 */
export interface TextTemplate {
  id?: Id;
  content?: string;
}

/** The texts of the card among the nine pictures. */
export interface MomentsCard {
  title?: string;
  price?: string;
  area?: string;
  room?: string;
  imgUrl?: string;
  avatarUrl?: string;
  userName?: string;
  tel?: string;
  qrCode?: string;
}

/**
 * These fields stand beside `data` in the reply, not inside it.
 */
interface MomentsReply extends ApiReply {
  houseImgList?: { url?: string }[];
  shareInfo?: MomentsCard;
  corpName?: string;
  isCert?: boolean;
}

type OfHouse = { houseId: Id };
/**
 * `templateList` is likewise beside `data`, so code that reads `data` finds no templates.
 */
type Templates = ApiReply & { templateList?: TextTemplate[] };
/** `type` is "sold" or "rented" for a deal; `dataType` 1 asks for the user's own templates, 0 for the system's. */
type TemplateQuery = OfHouse & { type: string; dataType?: 0 | 1 };
type OwnTemplate = { bizType?: string; id: Id; content: string };

/**
 * The calls for listings and for projects must keep the same parameters and replies in pairs,
 * since `textCallsOf` hands out either one under the same key.
 */
export const textApi = {
  getTextTempList: form<Templates, TemplateQuery>('/house/house-info-template-list.json'),
  getNewTextTempList: form<Templates, TemplateQuery>('/houseNew/house-new-info-template-list.json'),
  getHouseShortLink: form<ApiReply<string>, OfHouse>('/house/get-house-wechat-miniprogram-shortlink.json'),
  getNewHouseShortLink: form<ApiReply<string>, OfHouse>('/houseNew/get-house-wechat-miniprogram-shortlink.json'),
  getTimelineDetail: form<MomentsReply, OfHouse>('/house/share-house-moments-init.json'),
  getNewTimelineDetail: form<MomentsReply, OfHouse>('/houseNew/share-house-new-moments-init.json'),

  // The query is put together by hand here, so the id has to be encoded.
  getTemplate: (id: Id) => request<ApiReply<TextTemplate>>(`/infoTemplate/detail.json?id=${encodeURIComponent(id)}`),
  getKeywords: form<ApiReply<string[]>>('/infoTemplate/list-template-keyword.json'),
  addTemplate: form<ApiReply, OwnTemplate>('/infoTemplate/add-template.json'),
  saveTemplate: form<ApiReply, OwnTemplate>('/infoTemplate/save.json'),
  deleteTemplate: form<ApiReply, { id?: Id }>('/infoTemplate/delete.json'),

  /** Its reply is sent back unchanged with every request for a text. */
  initAiText: (houseId: Id) =>
    request<ApiReply<object>>(`/house/initialize-share-ai-text-generation.json?houseId=${encodeURIComponent(houseId)}`),
  writeAiText: json<ApiReply<{ content?: string }>, { style: string; sellingPoint: string }>('/house/share-ai-text-generation.json'),
};

/** The calls that are different for listings and projects. */
export const textCallsOf = (bizType?: string) =>
  bizType === 'new'
    ? { templates: textApi.getNewTextTempList, shortLink: textApi.getNewHouseShortLink, moments: textApi.getNewTimelineDetail }
    : { templates: textApi.getTextTempList, shortLink: textApi.getHouseShortLink, moments: textApi.getTimelineDetail };
