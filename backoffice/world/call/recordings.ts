import { daysAgo } from '../../frame/dates';
import { must, type Fields } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { houseLogs, type HouseLog } from '../house/logs';
import type { Staff } from '../staff/staff';

/** A sound file as the app's player takes it. */
export interface Playable {
  url: string;
  /** 1 ready, 2 being produced, 4 none. */
  urlStatus: number;
  encrypt?: boolean;
}

/** A recording that goes with a change as its proof. */
export interface Recording {
  content: string;
  recording: Playable;
}

const described = ({ createTime, content }: HouseLog): Recording => {
  const { title, result, duration, url, urlStatus, encrypt } = JSON.parse(content);
  return { content: `${createTime.slice(0, 16)} ${title}，${result}，${duration}`, recording: { url, urlStatus, encrypt } };
};

/** The user's own calls about a listing that may still serve as proof. */
export const callsOf = (user: Staff, houseId: number) =>
  houseLogs
    .find((log) => log.houseId === houseId && log.userId === user.userId && log.logType.includes('隐号拨打') && log.createTime > daysAgo(3))
    .sort((one, other) => other.createTime.localeCompare(one.createTime))
    .map((log) => ({ id: log.id, recording: described(log) }));

/** The recording that a save names: a call of the user or an uploaded file. Nothing if it names none. */
export function recordingOf(user: Staff, houseId: number, data: Fields): Recording | undefined {
  if (Number(data.recordType) === 2)
    return { content: '本地录音', recording: { url: must(textOf(data.localRecordUrl), '录音文件不存在'), urlStatus: 1 } };
  if (!data.recordingHouseLogAllId) return undefined;
  return must(
    callsOf(user, houseId).find(({ id }) => id === Number(data.recordingHouseLogAllId)),
    '仅可选择本人最近3天拨打的电话',
  ).recording;
}
