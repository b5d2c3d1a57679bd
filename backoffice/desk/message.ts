/*
 * Sends a message of a chosen type to a member of staff, with sample data for what the desk leaves
 * empty. `run` first asks `accepts`, then builds the sample, sends the message and calls
 * `keepBatch`. That last step must follow the sending, because it reads the id of the newest
 * message.
 */
import { msgTypeMap } from '../../src/services/message/messageCatalog';
import { must, type Texts } from '../frame/endpoints';
import { plays } from '../frame/plays';
import { custTransfers } from '../world/cust/batchTransfers';
import { batchTransfers } from '../world/house/batchTransfers';
import { accepts, messages, sendMessage } from '../world/message/messages';
import { custsKeptBy, housesKeptBy, sampleMessage } from '../world/message/samples';
import { demoAccounts, staff, type Staff } from '../world/staff/staff';

const whoIs = (tel: string) => demoAccounts.find((account) => account.tel === tel)?.who ?? '';

const batchSize = 5;

/** A batch has the number of its message as its id, and holds the newest records that the user looks after. */
function keepBatch(user: Staff, msgType: number) {
  // The last message is taken to be the one that `run` has just sent, so nothing else may add a
  // message between the two calls.
  const batch = { corpId: user.corpId, contentId: messages.all().at(-1)?.contentId };
  // A negative slice counts from the end: of eight houses it takes the last five, of three all
  // three, and of none an empty list.
  const [houses, custs] = [housesKeptBy(user).slice(-batchSize), custsKeptBy(user).slice(-batchSize)];
  // Only types 522 and 613 store a batch, one of houses and one of customers. For other types
  // nothing is added.
  if (msgType === 522) batchTransfers.add({ ...batch, houseIds: houses.map(({ houseId }) => houseId) });
  if (msgType === 613) custTransfers.add({ ...batch, custIds: custs.map(({ custId }) => custId) });
}

type Pushed = Texts<'content' | 'bizId'> & { userId: number; msgType: number; tapped: boolean };

export default plays({
  push: {
    title: '推送消息',
    fields: {
      userId: { label: '用户', options: () => staff.all().map(({ userId, userName, tel }) => [userId, `${userName} ${whoIs(tel)}`]) },
      msgType: {
        label: '消息类型',
        options: () =>
          Object.entries(msgTypeMap).map(([code, type]) => [Number(code), `${code} ${type?.messageMain}：${type?.messageType}`]),
        value: 501,
      },
      content: { label: '内容（选填）' },
      bizId: { label: '业务ID（选填）' },
      tapped: { label: '用户点开通知', value: false },
    },
    run({ userId, msgType, content, bizId, tapped }: Pushed) {
      const user = staff.get(userId)!;
      must(accepts(user, msgType), '该用户已关闭此类消息');
      const sample = sampleMessage(user, msgType, bizId);
      // `||` also replaces an empty text, so a field left blank gets the sample content.
      const reached = sendMessage(user, { ...sample, content: content || sample.content }, tapped ? 'pushTapped' : undefined);
      keepBatch(user, msgType);
      return reached ? '已送达' : '已发出；该用户没有打开的应用';
    },
  },
});
