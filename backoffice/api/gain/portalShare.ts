import { endpoints, ok } from '../../frame/endpoints';
import { corps } from '../../world/corp/corps';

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
});
