/*
 * Keeps named search conditions for each user. Every record carries its owner's id, which listing
 * filters on and removal compares before deleting.
 */
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { savedSearches } from '../../world/house/savedSearches';

// The paths are misspelt on the service.
export default endpoints({
  '/fast-serach/list.json': ({ data, user }) =>
    ok({ data: savedSearches.find(({ userId, type }) => userId === user.userId && type === data.type) }),

  '/fast-serach/save.json': ({ data, user }: Call<{ type?: string; content?: string }>) => {
    const name = String(must(data.name, '请输入名称'));
    // `length` counts UTF-16 units, so a character outside the basic plane uses two of the six.
    must(name.length <= 6, '名称不能超过6个字');
    savedSearches.add({ userId: user.userId, type: must(data.type, '缺少搜索类型'), name, content: must(data.content, '缺少搜索条件') });
    return ok();
  },

  '/fast-serach/remove.json': ({ data, user }) => {
    const search = must(savedSearches.get(data.id), '该搜索已删除');
    must(search.userId === user.userId, '只能删除自己的搜索');
    savedSearches.remove(search.id);
    return ok();
  },
});
