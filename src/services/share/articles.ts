import { form, json, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { RecommendedHouse } from './listingCards';

/** News that the company publishes on its portal. */
export interface Article {
  articleId?: Id;
  title?: string;
  /** Its source. */
  author?: string;
  /** HTML. */
  content?: string;
  description?: string;
  /** The cover. */
  preview?: string;
  /** The company's banner. */
  portalArticleDefaultImg?: string;
  /** "3月5日". */
  modifyTimeStr?: string;
  createUserName?: string;
}

/** A save sends it back to the service with all its members. */
export interface ParsedArticle extends Article {
  /** All pictures could be kept. */
  imgCheck?: boolean;
}

/** Houses picked one by one (`bizType` 1 projects, 2 listings), or those of a batch. */
export type Recommendation = { type: 1 | 2; houseIdList?: Id[]; bizType?: 1 | 2; batchShareId?: Id };

type OfArticle = { articleId: Id };

export const articleApi = {
  getGainInfoList: form<ApiReply<{ records?: Article[] }>, { current: number; searchStr: string }>('/portalArticle/list.json'),
  /** A deleted article has no data. */
  getGainInfoDetail: form<ApiReply<Article>, OfArticle>('/portalArticle/detail.json'),
  getGainInfoAuth: form<ApiReply<{ editPortalNewsContent?: boolean; delPortalNews?: boolean }>>('/portalArticle/init-data.json'),
  /** Status -1 deletes it for the whole company. */
  updateGainInfoStatus: form<ApiReply, OfArticle & { status: -1 }>('/portalArticle/update-status.json'),
  reprintGainInfo: form<ApiReply<ParsedArticle>, { url: string }>('/portalArticle/parse-wx-article.json'),
  saveTempArticle: form<ApiReply, ParsedArticle>('/portalArticle/save.json'),
  getRecommendHouseList: form<ApiReply<RecommendedHouse[]>, OfArticle>('/portalArticle/list-house.json'),
  addRecommendHouse: json<ApiReply<{ repeat?: boolean }>, OfArticle & Recommendation>('/portalArticle/add-house.json'),
  delRecommendHouse: form<ApiReply, { id: Id }>('/portalArticle/del-house.json'),
  getShareLink: form<ApiReply<string>, OfArticle>('/portalArticle/get-share-url.json'),
  getShareQrCode: form<ApiReply<{ qrCode?: string }>, OfArticle>('/portalArticle/get-share-qr-code.json'),
  getWechatShortLink: form<ApiReply<{ shortLink?: string }>, [articleId: Id]>('/portalArticle/get-wechat-shortlink.json', 'articleId'),
  getGainInfoUrlLink: form<ApiReply<string>, OfArticle>('/portalArticle/get-xcx-url-link.json'),
};

/** If an article has no summary, its first words are used. */
export const summaryOf = ({ description, content = '' }: Article) =>
  description ||
  content
    .replace(/&(nbsp|ensp|emsp);|\s/g, '')
    .replace(/<.*?>/g, '')
    .slice(0, 60);

const articleHost = import.meta.env.VITE_WX_ARTICLE_HOST || 'mp.weixin.qq.com';

/** After the host's name there may only be a port. With anything else, the address would be that of another site. */
export const isArticleAddress = (address: string) => /^https?:\/\/([^/?#:]+)(?::\d+)?(?:[/?#]|$)/.exec(address)?.[1] === articleHost;
