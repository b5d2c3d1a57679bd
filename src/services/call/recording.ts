import type { FilePath } from '@/platform/files';
import type { ApiReply } from '@/utils/request';
import { uploadAudio } from '@/utils/upload';

/** A sound file as the recording player takes it. */
export interface Playable {
  url?: string;
  /** 1 ready, 2 being produced, 4 none. */
  urlStatus?: number;
  encrypt?: boolean;
}

/** One of the user's own calls to an owner. */
export interface CallRecording {
  id: number;
  content?: string;
  recording?: Playable;
}

/** A sound file of the phone. */
export interface LocalRecording {
  path: FilePath;
  name: string;
}

/** The recording that goes with a change as its proof. */
export type Recording = { recordType: 1; selected?: CallRecording } | { recordType: 2; local: LocalRecording };

export interface RecordingFields {
  recordType?: 1 | 2;
  localRecordUrl?: string;
  recordingHouseLogAllId?: number;
}

export const playableOf = (recording: Recording): Playable | undefined =>
  recording.recordType === 2 ? { url: recording.local.path, urlStatus: 1, encrypt: false } : recording.selected?.recording;

async function fieldsOf(recording?: Recording): Promise<RecordingFields | string> {
  if (!recording) return {};
  if (recording.recordType === 1) return { recordType: 1, recordingHouseLogAllId: recording.selected?.id };
  try {
    const localRecordUrl = await uploadAudio(recording.local);
    return localRecordUrl ? { recordType: 2, localRecordUrl } : '录音文件不存在';
  } catch (error) {
    return `录音上传${(error as { msg?: string }).msg ?? '失败'}`;
  }
}

/**
 * Sends a save with the fields of its recording, for `act`:
 *
 *     act(() => withRecording(audio.value, (recording) => houseApi.changeHousePrice({ ...fields, ...recording })), …)
 *
 * A file of the phone is uploaded first; when that fails nothing is saved, and the answer is a refusal that says why.
 */
export async function withRecording<Reply extends ApiReply>(
  recording: Recording | undefined,
  send: (fields: RecordingFields) => Promise<Reply>,
): Promise<Reply> {
  const fields = await fieldsOf(recording);
  return typeof fields === 'string' ? ({ ok: false, code: 0, msg: fields, data: undefined } as Reply) : send(fields);
}
