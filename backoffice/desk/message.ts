import { msgTypeMap } from '../../src/services/message/messageCatalog';
import { plays } from '../frame/plays';
import { sendMessage } from '../world/message/messages';
import { demoAccounts, staff } from '../world/staff/staff';

const whoIs = (tel: string) => demoAccounts.find((account) => account.tel === tel)?.who ?? '';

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
      const reached = sendMessage(staff.get(userId)!, { msgType, content, bizId }, tapped ? 'pushTapped' : undefined);
      return reached ? '已送达' : '已存入消息中心；该用户没有打开的应用';
    },
  },
});
