import { useGlobal } from '@/modules/global';
import { shareApi } from '@/services/share/api';
import { optional } from '@/utils/replies';

const jumpRoot = import.meta.env.VITE_WX_JUMP_ROOT || 'https://servicewechat.com';

/** The pages of the mini program, by the paths of the portal's web pages. */
const miniPages: Record<string, string | undefined> = {
  '/houseDetail': '/pages/houseDetail/houseDetail',
  '/houseBatchShare': '/pages/houseBatchShare/houseBatchShare',
  '/newsDetail': '/pages/news/newsDetail',
  '/houseRank': '/pages/houseRank/index',
  '/': '/pages/index/index',
};

/** The link that opens a page of the company's portal in its mini program. If there is none, returns the given link. Never rejects. */
export async function h5toXcx(url: string) {
  const [, webPath = '', query = ''] = /^(?:https?:\/\/)?[^/\s]+(\/[^?#]*)?(?:\?([^#]*))?(?:#.*)?$/.exec(url) ?? [];
  const { isOnlyPortalOpen, xcxAvailable } = useGlobal().auth;
  const path = miniPages[webPath];
  if (isOnlyPortalOpen && !xcxAvailable) return url;
  if (!path) {
    console.warn(`未查询对应小程序路由，path=${webPath}`);
    return url;
  }
  const reply = await optional(shareApi.getUrlScheme({ query: query.replace('cid', 'corpId'), path }));
  return reply?.data ? `${jumpRoot}/wxascheme/jump_wxa?url=${encodeURIComponent(reply.data)}` : url;
}
