/*
 * Plays the outside world towards brokers: a visitor writes to the broker who keeps the lead, or a
 * store gets a new lead. Both plays choose one member of staff, call `sendMessage` for that person
 * and return a text with the name. The second stores the lead before it sends, because the message
 * refers to the new id.
 */
import { now } from '../frame/dates';
import { must } from '../frame/endpoints';
import { plays } from '../frame/plays';
import { leads, publicLead } from '../world/gain/leads';
import { houses } from '../world/house/houses';
import { sendMessage } from '../world/message/messages';
import { departments } from '../world/staff/departments';
import { takesLeads } from '../world/staff/pauses';
import { roleOf, staff, type Staff } from '../world/staff/staff';

/**
 * A lead counts for each person in serviceUserIds, not just the first, so one with two brokers
 * adds 1 to both.
 */
const leadCount = ({ userId }: Staff) => leads.find(({ serviceUserIds }) => serviceUserIds.includes(userId)).length;

export default plays({
  visitorWrites: {
    title: '官网访客发来微聊',
    fields: {
      leadId: {
        label: '访客',
        // Leads that nobody serves are left out, because `run` takes the first id in
        // serviceUserIds without a check. Sorting by that id keeps the leads of one broker
        // together.
        options: () =>
          leads
            .find(({ serviceUserIds }) => serviceUserIds.length > 0)
            .sort((one, other) => one.serviceUserIds[0]! - other.serviceUserIds[0]!)
            .map(({ id, nickName, serviceUserIds }) => [id, `${nickName} → ${staff.get(serviceUserIds[0])?.userName}`]),
      },
      content: { label: '内容', value: '你好，这套房子还在吗？' },
      houseId: { label: '房源ID（选填）', value: '' },
    },
    run({ leadId: fromId, content, houseId }: { leadId: number; content: string; houseId: string }) {
      const keeper = staff.get(leads.get(fromId)!.serviceUserIds[0])!;
      // The house is a message of its own and goes before the text. An unknown house stops the
      // play before either is sent, and an empty field skips this step.
      if (houseId) sendMessage(keeper, { msgType: 202, content: '[房源]', fromId, bizId: must(houses.get(houseId), '房源不存在').houseId });
      sendMessage(keeper, { msgType: 201, content: must(content, '请输入内容'), fromId });
      return `已发给${keeper.userName}`;
    },
  },

  // The lead goes to the broker with the fewest leads among those who take new ones.
  storeGetsLead: {
    title: '门店来了一条新线索',
    fields: {
      deptId: {
        label: '门店',
        options: () => departments.find(({ deptType }) => deptType === '门店').map(({ deptId, deptName }) => [deptId, deptName]),
      },
      nickName: { label: '昵称', value: '想换房的小满' },
      tel: { label: '电话', value: '13600009999' },
    },
    run({ deptId, nickName, tel }: { deptId: number; nickName: string; tel: string }) {
      const brokers = staff.find((person) => person.deptId === deptId && roleOf(person).key === 'broker' && takesLeads(person));
      // With 4, 2 and 2 leads, the first of the two brokers with 2 is chosen, since the sort is
      // stable. Without candidates the first element is undefined, and the play stops before a
      // lead is added.
      const broker = must(brokers.sort((one, other) => leadCount(one) - leadCount(other))[0], '该门店没有可分配的经纪人');
      const { id } = leads.add({
        corpId: broker.corpId,
        from: 1,
        nickName,
        tel,
        shareUserId: publicLead,
        serviceUserIds: [broker.userId],
        visitTimes: 1,
        houseTimes: 0,
        visit: '是',
        mutedBy: [],
        portalInnerUser: false,
        inBlacklist: false,
        mult: false,
        remark: '',
        createTime: now(),
        visitTime: now(),
      });
      sendMessage(broker, { msgType: 610, bizId: id, content: `线索「${nickName}」已分配给你` });
      return `已分配给${broker.userName}`;
    },
  },
});
