import { msgTypeMap } from '../../src/services/message/messageCatalog';
import { must } from '../frame/endpoints';
import { plays } from '../frame/plays';
import { approvalOfStep, approvals, approvalsFor } from '../world/audit/approvals';
import { messageAbout } from '../world/audit/filing';
import { sendMessage } from '../world/message/messages';
import { demoAccounts, staff, type Staff } from '../world/staff/staff';

const whoIs = (tel: string) => demoAccounts.find((account) => account.tel === tel)?.who ?? '';

/** The approval whose step is named; else the newest that waits for the user, or that they filed. */
function approvalMeant(user: Staff, stepId: unknown) {
  const own = [...approvals.find(({ applyUserId }) => applyUserId === user.userId), ...approvalsFor(user)];
  return must(approvalOfStep(stepId) ?? own.at(-1), '该用户没有相关的审批');
}

export default plays({
  push: {
    title: '推送消息',
    fields: {
      userId: { label: '用户', options: () => staff.all().map(({ userId, userName, tel }) => [userId, `${userName} ${whoIs(tel)}`]) },
      msgType: {
        label: '消息类型',
        options: () =>
          Object.entries(msgTypeMap).map(([code, type]) => [Number(code), `${code} ${type?.messageMain}：${type?.messageType}`]),
      },
      content: { label: '内容', value: '您有一条新消息' },
      bizId: { label: '业务ID', value: '1' },
      tapped: { label: '用户点开通知', value: false },
    },
    run({
      userId,
      msgType,
      content,
      bizId,
      tapped,
    }: {
      userId: number;
      msgType: number;
      content: string;
      bizId: number | string;
      tapped: boolean;
    }) {
      const user = staff.get(userId)!;
      const isApproval = msgTypeMap[msgType]?.type === 'audit';
      const sent = isApproval ? messageAbout(approvalMeant(user, bizId), msgType, content) : { msgType, content, bizId };
      const reached = sendMessage(user, sent, tapped ? 'pushTapped' : undefined);
      return reached ? '已送达' : '已存入消息中心；该用户没有打开的应用';
    },
  },
});
