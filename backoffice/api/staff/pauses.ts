/*
 * Sets, changes, ends and reports pauses in the handing out of leads to a person. Every handler
 * reaches the person through personOf, which applies the managed check. Each change also writes a
 * log entry with its author, and the log can be listed per person. Setting needs that no pause
 * exists and changing needs that one does, after which both follow setPause.
 */
import { now } from '../../frame/dates';
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { managed } from '../../world/staff/directory';
import { pauseLogs, pauseOf, pauses } from '../../world/staff/pauses';
import { staff } from '../../world/staff/staff';

const personOf = ({ data, user }: Call) => managed(user, data.userId);

const log = (call: Call, content: string) =>
  pauseLogs.add({ userId: personOf(call).userId, createUserId: call.user.userId, createTime: now(), content });

/**
 * Accepts only the form 2026-01-05 09:30. With fixed widths from year down to minute, comparing
 * two such texts compares the times.
 */
const minuteIn = (time: unknown) => must(/^\d{4}-\d\d-\d\d \d\d:\d\d$/.test(String(time)) && String(time), '请选择暂停时间');

/**
 * Checks both times before it writes. The words given by the caller open the log entry, which is
 * how a new pause and a changed one are told apart there.
 */
function setPause(call: Call, words: string) {
  const beginTime = minuteIn(call.data.beginTime);
  const endTime = minuteIn(call.data.endTime);
  must(beginTime < endTime, '结束时间须晚于开始时间');
  // Only the end must lie ahead. A pause may begin in the past and so take effect at once.
  must(endTime > now(), '结束时间须晚于当前时间');
  pauses.add({ userId: personOf(call).userId, beginTime, endTime });
  log(call, `${words}：${beginTime} ~ ${endTime}`);
  return ok();
}

export default endpoints({
  '/portal/get-assign-freeze-status.json': (call) => ok({ data: pauseOf(personOf(call)) }),

  '/portal/list-freeze-assign-log.json': (call) => {
    const person = personOf(call);
    // Reversed so that the entries added last come first.
    const entries = pauseLogs.find(({ userId }) => userId === person.userId).reverse();
    return ok({
      data: entries.map(({ createUserId, createTime, content }) => {
        const { userName, avatarUrl } = staff.get(createUserId)!;
        return { userName, avatarUrl, createTime, content };
      }),
    });
  },

  '/portal/freeze-assign.json': (call) => {
    must(!pauseOf(personOf(call)), '该人员已设置暂停');
    return setPause(call, '暂停线索分配');
  },

  '/portal/update-freeze-assign-time.json': (call) => {
    must(pauseOf(personOf(call)), '该人员未设置暂停');
    return setPause(call, '修改暂停时间');
  },

  '/portal/unfreeze-assign.json': (call) => {
    // The result of remove doubles as the test: with no pause to take away, the request fails and
    // nothing is logged.
    must(pauses.remove(personOf(call).userId), '该人员未设置暂停');
    log(call, '继续分配线索');
    return ok();
  },
});
