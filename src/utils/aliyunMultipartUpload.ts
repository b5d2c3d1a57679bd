/*
 * Uploads a video in slices and has the store join them. run opens a multipart upload, then
 * handles one slice after another: it is posted as an object of its own, copied into the upload as
 * a part, and its tag is kept for the closing request. insist repeats a failed slice or closing
 * and may replace the shared credentials, which later requests read.
 */
import type { FilePath } from '@/platform/files';
import { networkType, onNetworkChange } from '@/platform/network';
import { objectKey, OssRefusal, storeObject, type OssCredentials, type OssObject } from './aliOss';
import { answerOf, callBucket } from './files/bucket';
import { bucketName, hosts } from './config';
import type { Slice } from './videoSlice';

export interface UploadStep {
  /** 0 to 100. */
  progress: number;
  msg: string;
}

interface MultipartUpload extends OssCredentials {
  slices: Slice[];
  /** The whole video; only its extension is used. */
  tempFilePath: FilePath;
  dir?: string;
  onProgress: (step: UploadStep) => void;
  /** Fetches fresh keys once the store refuses the old ones. */
  renew?: () => Promise<OssCredentials>;
  /** Stops the upload. */
  signal?: AbortSignal;
}

/**
 * Counts the first attempt, so four tries have three pauses between them.
 */
const tries = 4;
const pause = 2500;
/** The part of the progress bar for all slices, in percent. */
const sliceShare = 98;

const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** Resolves when the phone has a network again, or when the upload is stopped. */
function networkBack(signal?: AbortSignal) {
  return new Promise<void>((back) => {
    const stopListening = onNetworkChange((type) => type !== 'none' && end());
    const end = () => {
      stopListening();
      back();
    };
    signal?.addEventListener('abort', end);
  });
}

/**
 * The position gives the part number, from 1, so eTags has to be in the order of the slices.
 */
function completion(eTags: string[]) {
  const parts = eTags.flatMap((eTag, index) => ['<Part>', `<PartNumber>${index + 1}</PartNumber>`, `<ETag>${eTag}</ETag>`, '</Part>']);
  return ['<?xml version="1.0" encoding="UTF-8"?>', '<CompleteMultipartUpload>', ...parts, '</CompleteMultipartUpload>'].join('\n');
}

async function run({ slices, tempFilePath, dir, onProgress, renew, signal, ...given }: MultipartUpload): Promise<OssObject> {
  let credentials = given;
  let progress = 0;
  // Without a value the bar stays where it is, so a message about the network does not move it.
  const tell = (msg: string, reached = progress) => onProgress({ progress: (progress = reached), msg });

  async function insist<Result>(attempt: () => Promise<Result>): Promise<Result> {
    for (let left = tries; ; left--) {
      // Stands outside the try, so a stopped upload ends here and is not repeated.
      signal?.throwIfAborted();
      try {
        return await attempt();
      } catch (failure) {
        if (left === 1 || signal?.aborted) throw failure;
        await wait(pause);
        if ((await networkType()) === 'none') {
          tell('网络已断开，恢复后继续上传');
          await networkBack(signal);
        }
        const expired = failure instanceof OssRefusal && failure.response.statusCode === 403;
        // Only a 403 from the store asks for new keys. If renew fails, the next try uses the old
        // ones.
        if (expired && renew) credentials = await renew().catch(() => credentials);
      }
    }
  }

  /** Uploads a slice as a separate object, and copies that into the multipart upload. */
  async function sendSlice(slice: Slice, partNumber: number, report: (percent: number) => void) {
    // Named by upload and part number, so a repeated try writes to the same key.
    const { filaPath } = await storeObject(credentials, {
      ...slice,
      dir: `erp/TEMP/video/multi/${uploadId}`,
      objectId: partNumber,
      onProgress: (sent) => report(sent.progress),
      signal,
    });
    const answer = await callBucket(credentials, {
      method: 'PUT',
      key,
      query: `partNumber=${partNumber}&uploadId=${uploadId}`,
      type: 'video/mp4',
      headers: { 'x-oss-copy-source': `/${bucketName}/${filaPath}` },
    });
    // Status 200 without a tag is a failed try, as the closing needs a tag for each part.
    if (answer.statusCode !== 200 || !answer.header.etag) throw new OssRefusal(answer);
    return answer.header.etag;
  }

  tell('开始初始化上传...');
  const newKey = objectKey(dir, `${Date.now()}_${Math.round(Math.random() * 1000)}`, tempFilePath);
  // Sent without insist, so a refused opening ends the upload at once. sendSlice needs the key and
  // the id from this answer.
  const opened = await callBucket(credentials, { method: 'POST', key: newKey, query: 'uploads', type: 'video/mp4' });
  const key = answerOf(opened, 'Key');
  const uploadId = answerOf(opened, 'UploadId');
  if (!uploadId) throw new OssRefusal(opened);

  const eTags: string[] = [];
  for (const slice of slices) {
    let last: number | undefined;
    const report = (percent: number) => {
      // With four slices, two done and the third half sent, 2.5 * 98 / 4 = 61.25 is shown as 61.
      const reached = Math.round(((eTags.length + percent / 100) * sliceShare) / slices.length);
      if (reached !== last) tell(`已完成${reached}%`, reached);
      last = reached;
    };
    // The tag is added only after success, so each retry has the same part number.
    eTags.push(await insist(() => sendSlice(slice, eTags.length + 1, report)));
  }

  tell('获取视频上传返回结果...', 99);
  const filaPath = await insist(async () => {
    const answer = await callBucket(credentials, {
      method: 'POST',
      key,
      query: `uploadId=${uploadId}`,
      type: 'application/xml',
      data: completion(eTags),
    });
    // Status 200 is not enough: the answer must also name the stored key.
    const stored = answer.statusCode === 200 && answerOf(answer, 'Key');
    if (!stored) throw new OssRefusal(answer);
    return stored;
  });
  return { baseUrl: credentials.aliyunServerURL || hosts.file, filaPath };
}

/**
 * msg goes before message, because OssRefusal keeps the user's text in msg and the raw response in
 * message.
 */
function textOf(failure: unknown): string {
  if (typeof failure === 'string') return failure;
  const { msg, message } = (failure ?? {}) as { msg?: string; message?: string };
  return msg || message || '视频上传失败';
}

/** Sends a video slice by slice, and lets the store join them. Rejects with a text for the user. */
export const multipartUpload = (upload: MultipartUpload) => run(upload).catch((failure) => Promise.reject(textOf(failure)));
