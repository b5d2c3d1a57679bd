/*
 * Serves the documents of the caller's company, as a paged list and one at a time. Both endpoints
 * compare corpId with that of the user. The list passes its records through `row`, which leaves
 * out the content and files that only the detail reply carries.
 */
import { endpoints, must, ok } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { profileOf } from '../../world/staff/staff';
import { documents, type CorpDocument } from '../../world/workbench/documents';

function row({ docId, title, top, createUserId, createTime }: CorpDocument) {
  const author = profileOf(createUserId);
  return {
    docId,
    title,
    top,
    createUserName: author?.userName,
    createDeptName: author?.deptName,
    createTimeString: createTime.slice(0, 10),
  };
}

export default endpoints({
  '/doc/page.json': ({ data, user }) => {
    // A higher `top` comes first. On a tie the difference is 0, so the later createTime decides.
    const ours = documents
      .find(({ corpId }) => corpId === user.corpId)
      .sort((one, other) => Number(other.top) - Number(one.top) || other.createTime.localeCompare(one.createTime));
    return ok({ data: pageOf(ours.map(row), data) });
  },

  '/doc/detail.json': ({ data, user }) => {
    // A document of another company is refused just like one that does not exist.
    const found = documents.first(({ docId, corpId }) => docId === Number(data.docId) && corpId === user.corpId);
    const { title, content, docFiles } = must(found, '企业文档已被删除', 99);
    return ok({ data: { doc: { title, content }, docFiles } });
  },
});
