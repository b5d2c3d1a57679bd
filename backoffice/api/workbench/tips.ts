/*
 * Saves, lists and deletes reminders. Saving checks content, time, kind, house and recipients
 * before it calls `remind`, so a refused request never gets that far. Listing and deleting accept
 * only reminders that carry the caller's userId.
 */
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { pageOf } from '../../frame/paging';
import { textOf } from '../../frame/query';
import { houseOf } from '../../world/house/changes';
import { colleaguesNamed } from '../../world/staff/staff';
import { remind, tips } from '../../world/workbench/tips';

export default endpoints({
  '/tip/saveTip': ({ data, user }: Call<{ bizType: '房源' | '客源' }>) => {
    const content = must(String(data.content ?? '').trim(), '请填写提醒内容');
    // The fixed width of this shape is what lets the list below sort the times as texts.
    const tipTime = must(/^\d{4}-\d\d-\d\d \d\d:\d\d$/.test(textOf(data.tipTime)) && String(data.tipTime), '提醒时间格式不正确');
    must(data.bizType === '房源' || data.bizType === '客源', '提醒类型不正确');
    if (data.bizType === '房源') houseOf(user, data.bizId);
    // Without tipUserId the reminder is for the caller. A list of names that yields nobody is
    // refused on the next line.
    const recipients = data.tipUserId === undefined ? [user.userId] : colleaguesNamed(user, data.tipUserId);
    must(recipients.length, '请选择提醒对象');
    remind(user, recipients, { content, tipTime, bizType: data.bizType, bizId: Number(data.bizId) }, data.bizType === '房源' ? 514 : 607);
    return ok();
  },

  '/tip/list-my-tip.json': ({ data, user }) => {
    const own = tips.find(({ userId }) => userId === user.userId).sort((one, other) => other.tipTime.localeCompare(one.tipTime));
    return ok({ data: pageOf(own, data).records.map((tip) => omit(tip, 'userId')) });
  },

  '/tip/delete.json': ({ data, user }) => {
    const tip = tips.get(data.id);
    // A missing reminder gives undefined here, which differs from the caller's id, so it is
    // refused like someone else's.
    must(tip?.userId === user.userId, '提醒不存在');
    must(tip?.status === 0, '该提醒不能删除');
    tips.remove(data.id);
    return ok();
  },
});
