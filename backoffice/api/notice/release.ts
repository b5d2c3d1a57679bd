/*
 * Publishes a notice and helps its author pick the receivers. The three endpoints all start from
 * `reachable`, which checks the right to publish and leaves out frozen accounts, so a receiver
 * can't be named who couldn't also be picked. On release the users, departments and roles chosen
 * are resolved to people, the notice is stored with their ids, and each of them is sent a message.
 */
import { now } from '../../frame/dates';
import { endpoints, json, must, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { sendMessage } from '../../world/message/messages';
import { announcementOf, notices, type Notice } from '../../world/notice/notices';
import { deptTree } from '../../world/staff/departments';
import { companyOf, deptsBeneath, deptWithin } from '../../world/staff/directory';
import { may } from '../../world/staff/rights';
import { roles } from '../../world/staff/roles';
import { colleagues, profile, type Staff } from '../../world/staff/staff';

/**
 * The check sits here so that choosing, searching and releasing can't skip it.
 */
function reachable(user: Staff) {
  must(may(user, 'addNotice'), '你没有发布公告的权限');
  return colleagues(user).filter(({ freeze }) => !freeze);
}

/**
 * Matches anyone in the department's tree, not just the people placed directly in it.
 */
const inDept = (deptId: unknown) => (person: Staff) => deptTree(deptId).some((dept) => dept.deptId === person.deptId);
/**
 * Converts the id because it may arrive as text, while the person's own is compared as a number.
 */
const inRole = (roleId: unknown) => (person: Staff) => person.roleId === Number(roleId);

function receiverOf(person: Staff) {
  const { userId, userName, deptName, avatarUrl } = profile(person);
  return { userId, userName, deptName, avatarUrl };
}

type Readers = Partial<Record<'userIdList' | 'deptIdList' | 'roleIdList', number[]>>;

/**
 * Filters the people once against all criteria, so someone named both directly and through a role
 * appears once and gets one message. Ids outside the user's reach simply match nobody.
 */
function peopleNamed(user: Staff, { userIdList = [], deptIdList = [], roleIdList = [] }: Readers) {
  const tests = [...deptIdList.map(inDept), ...roleIdList.map(inRole)];
  return reachable(user).filter((person) => userIdList.includes(person.userId) || tests.some((test) => test(person)));
}

/** Publishing a notice, and finding its receivers. */
export default endpoints({
  '/notice/choose-receiver.json': ({ data, user }) => {
    const people = reachable(user);
    // With a role id the reply lists the people in it. Without one, the next branch lists the
    // roles with their head counts.
    if (data.type === 'role' && data.roleId) return ok({ userList: people.filter(inRole(data.roleId)).map(receiverOf) });
    if (data.type === 'role')
      return ok({
        roleList: roles.all().map(({ roleId, roleName }) => ({ roleId, roleName, count: people.filter(inRole(roleId)).length })),
      });
    const dept = deptWithin(companyOf(user), data.deptId);
    // The counts take in each department's whole tree, but the people listed are those placed
    // directly in the current one. Going down a level reveals the rest.
    return ok({
      deptList: deptsBeneath(dept).map(({ deptId, deptName }) => ({ deptId, deptName, count: people.filter(inDept(deptId)).length })),
      userList: people.filter(({ deptId }) => deptId === dept.deptId).map(receiverOf),
    });
  },

  '/notice/search-receiver.json': ({ data, user }) => {
    // Finds the text anywhere in a name, ignoring spaces around it.
    const found = reachable(user).filter(({ userName }) => userName.includes(String(data.userName ?? '').trim()));
    return ok({ page: pageOf(found.map(receiverOf), data) });
  },

  '/notice/release-new-notice.json': json(({ data, user }: Call<Readers & { noticeFileList?: Notice['noticeFileList'] }>) => {
    const receivers = peopleNamed(user, data);
    const files: Notice['noticeFileList'] = data.noticeFileList ?? [];
    // Ids that were sent but match no reachable person end up here too, so a notice can't be
    // stored without receivers.
    must(receivers.length > 0, '请选择接收人');
    must(files.length <= 32, '图片最多32张');
    // The title is cut before it is checked: one of 25 characters is kept as its first 20. A
    // missing title throws while the record is being built, so nothing is stored. Files are
    // reduced to name and address, dropping whatever else the app sends.
    const notice = notices.add({
      corpId: user.corpId,
      title: must(String(data.title ?? '').slice(0, 20), '请填写标题'),
      content: String(data.content ?? ''),
      createUserId: user.userId,
      createTime: now(),
      receiverIds: receivers.map(({ userId }) => userId),
      noticeFileList: files.map(({ fileName, url }) => ({ fileName, url })),
    });
    // Runs after the notice is stored, because the announcement is made from the stored record.
    for (const receiver of receivers) sendMessage(receiver, announcementOf(notice));
    return ok({ noticeId: notice.noticeId });
  }),
});
