import { execFile } from 'node:child_process';
import { cp, mkdtemp, readdir, rm, symlink } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { promisify } from 'node:util';

/** The service's address in the phone build. Its calls go to the back office of the tests. */
export const service = 'https://service.test';

const hosts = {
  VITE_API_ROOT: `${service}/api`,
  VITE_BACKUP_API_ROOT: `${service}/backup-api`,
  VITE_PUBLISH_ROOT: `${service}/publish`,
  VITE_FILE_HOST: `${service}/files`,
  VITE_BUCKET_HOST: `${service}/bucket`,
};

/** Copies the sources to a folder with a space and Chinese characters in its name, as many users have it. */
async function copySources() {
  const copy = await mkdtemp(join(tmpdir(), '我的 应用-'));
  const sources = (await readdir('.')).filter((name) => !/^(node_modules|dist.*|\.git|android|ios)$/.test(name));
  for (const name of sources) await cp(name, join(copy, name), { recursive: true });
  await symlink(resolve('node_modules'), join(copy, 'node_modules'), 'junction');
  return copy;
}

/** Builds the app as it goes to the stores, and returns the folder. */
export async function buildForPhone() {
  const folder = await mkdtemp(join(tmpdir(), 'kestrum-phone-build-'));
  const cwd = await copySources();
  const env = { ...process.env, ...hosts, NODE_ENV: 'production', VITE_ENV: 'prod', VITE_BENCH: '', VITE_WECHAT_APP_ID: 'wx0123' };
  await promisify(execFile)(process.execPath, ['scripts/buildTo.mjs', folder], { cwd, env });
  await rm(cwd, { recursive: true });
  return folder;
}
