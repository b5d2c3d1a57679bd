/*
 * Builds what a user needs to share the company's portal: page parameters, a web address and a
 * short link. Each carries the id of the user who shares. Only the short link requires an open
 * portal; the parameters are given out without that check.
 */
import { endpoints, ok } from '../../frame/endpoints';
import { corps } from '../../world/corp/corps';
import { mustHavePortal } from '../../world/gain/portal';
import { shortLink } from '../../world/share/links';

/** How the company's customer portal is opened and shared. */
export default endpoints({
  '/portal/get-share-index-params.json': ({ user, headers }) =>
    ok({
      data: {
        originId: 'gh_demo0portal',
        path: `pages/index/index?shareUserId=${user.userId}&corpId=${user.corpId}`,
        url: `http://${headers.host}/files/portal.html?shareUserId=${user.userId}`,
        title: `${corps.get(user.corpId)!.corpName}的好房都在这里`,
        logo: '/files/erp/ad/portal.png',
      },
    }),

  '/portal/get-wechat-shortlink.json': ({ user }) => {
    mustHavePortal(user);
    return ok({ data: { name: `${corps.get(user.corpId)!.corpName}官网`, shortLink: shortLink('portal', user.userId) } });
  },
});
