import { execFile } from 'node:child_process';
import { mkdtemp } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';

/** The service as the phones know it. The tests' back office stands behind it. */
export const service = 'https://service.test';

const hosts = {
  VITE_API_ROOT: `${service}/api`,
  VITE_BACKUP_API_ROOT: `${service}/backup-api`,
  VITE_PUBLISH_ROOT: `${service}/publish`,
  VITE_FILE_HOST: `${service}/files`,
  VITE_BUCKET_HOST: `${service}/bucket`,
};

/** Builds the app as it goes to the stores and answers with the folder. */
export async function buildForPhone() {
  const folder = await mkdtemp(join(tmpdir(), 'kestrum-phone-build-'));
  const env = { ...process.env, ...hosts, NODE_ENV: 'production', VITE_ENV: 'prod', VITE_BENCH: '', VITE_WECHAT_APP_ID: 'wx0123' };
  await promisify(execFile)(process.execPath, ['scripts/buildTo.mjs', folder], { env });
  return folder;
}
