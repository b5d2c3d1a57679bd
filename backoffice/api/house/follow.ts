/*
 * Records follow-ups on listings, lets their writers correct them, and removes interview entries.
 * All of these are entries of the same listing log, told apart by the text of logType. Writing one
 * also moves the follow-up times of the listing, settles what the user owed and reminds
 * colleagues.
 */
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { now } from '../../frame/dates';
import { houseOf } from '../../world/house/changes';
import { followText } from '../../world/corp/followText';
import { settleFollowUp } from '../../world/house/followTasks';
import { houseLogs, logHouse } from '../../world/house/logs';
import { houseRow } from '../../world/house/rows';
import { houses } from '../../world/house/houses';
import { callsOf, recordingOf } from '../../world/call/recordings';
import { colleaguesNamed, profileOf, teamOf, type Staff } from '../../world/staff/staff';
import { remind } from '../../world/workbench/tips';
import { followViewing } from '../../world/house/guardedViews';

/**
 * The time is cut to 16 characters, so a text like 2024-05-06 07:08:09 would lose its seconds.
 */
const remindOf = (user: Staff, houseId: number, content: string, userIds: unknown) =>
  remind(user, colleaguesNamed(user, userIds), { content, tipTime: now().slice(0, 16), bizType: '房源', bizId: houseId }, 516);

/** Writing follow-ups on listings, the owed ones too. */
export default endpoints({
  '/house/writeFollowUp': ({ data, user }: Call<{ imgs?: string }>) => {
    const house = houseOf(user, data.houseId);
    const content = followText(user, data);
    const recording = recordingOf(user, house.houseId, data);
    const log = logHouse(user, house.houseId, '跟进', content, { imgs: data.imgs, extData: recording && { recording } });
    const isMaintainer = house.serviceUserId === user.userId;
    // The times are taken from the log entry, so listing and log agree. Only a follow-up by the
    // maintainer moves serviceFollowTime.
    houses.update(house.houseId, { followTime: log.createTime, ...(isMaintainer && { serviceFollowTime: log.createTime }) });
    // A token comes from a guarded viewing, such as reading a lock password in keys.ts, and ties
    // this follow-up to it.
    if (data.token) followViewing(user, data.token);
    // String() lets both the boolean and the text 'true' count.
    if (String(data.deleteTag) === 'true') settleFollowUp(user, '房源', house.houseId);
    remindOf(user, house.houseId, content, data.tipUserId);
    return ok();
  },

  '/house/edit-house-log.json': ({ data, user }: Call<{ imgs?: string }>) => {
    const log = must(houseLogs.get(data.id), '该跟进不存在或已删除');
    // The prefix test keeps other entries by the same user, such as key or price logs, from being
    // rewritten.
    must(log.userId === user.userId && log.logType.startsWith('跟进'), '只能修改自己的跟进');
    const content = followText(user, data);
    // Only text and pictures change; the follow-up times of the listing stay as they were.
    houseLogs.update(log.id, { content, imgs: data.imgs });
    remindOf(user, log.houseId, content, data.noticeUserId);
    return ok();
  },

  '/house/getUnhandledHouseById.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    return ok({ house: { ...houseRow(house), serviceUser: profileOf(house.serviceUserId) } });
  },

  '/house-log-all/list-recording.json': ({ data, user }) => ok({ data: callsOf(user, houseOf(user, data.houseId).houseId) }),

  '/lookInterview/delHouseOwnerInterview.json': ({ data, user }) => {
    const log = must(houseLogs.get(data.id), '该面访不存在或已删除');
    // The writer must belong to the user's team, and the type may hold the word at any position,
    // unlike the prefix test for follow-ups.
    must(log.logType.includes('面访') && teamOf(user).some(({ userId }) => userId === log.userId), '只能删除自己或下属的面访');
    houseLogs.remove(log.id);
    return ok();
  },
});
