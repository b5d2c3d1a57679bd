import { endpoints, must, ok } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { corps } from '../../world/corp/corps';
import type { Staff } from '../../world/staff/staff';

function accountsOf({ corpId }: Staff) {
  const { corpName } = corps.get(corpId)!;
  return [
    { type: 8, cUid: `${corpId}001`, uniqId: undefined, name: `${corpName}官方号`, avatar: '/files/avatar/811.png', status: 1 },
    { type: 9, cUid: undefined, uniqId: `sph${corpId}002`, name: `${corpName}视频号`, avatar: undefined, status: 1 },
    { type: 8, cUid: `${corpId}003`, uniqId: undefined, name: `${corpName}租房`, avatar: '/files/avatar/812.png', status: 0 },
  ];
}

/** Material for live streams, backgrounds for profile pages, backgrounds for videos. */
const toolboxes: Record<string, string> = { 1: 'live', 2: 'head', 3: 'video' };

/** The company's accounts on outside platforms, and the pictures that it offers for them. */
export default endpoints({
  '/new-media/list-account.json': ({ user }) => ok({ data: accountsOf(user) }),

  // There is no desktop client here, so the request is only checked.
  '/new-media/send-sync-data-instruct.json': ({ data, user }) => {
    const account = accountsOf(user).find(({ type, cUid, uniqId }) => type === Number(data.type) && (uniqId ?? cUid) === data.id);
    must(must(account, '账号不存在').status === 1, '账号授权已过期');
    return ok();
  },

  '/new-media/get-toolbox-resources.json': ({ data }) => {
    const kind = must(toolboxes[textOf(data.type)], '素材类型不正确');
    return ok({ data: [1, 2, 3, 4, 5, 6].map((number) => ({ url: `/files/erp/app/static/toolbox/${kind}-${number}.png` })) });
  },
});
