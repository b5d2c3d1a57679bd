import { randomBytes } from 'node:crypto';
import { endpoints, must, ok, open, refuse } from '../frame/endpoints';
import { now } from '../frame/dates';
import { storeFile } from '../frame/uploads';

const largest = 20 * 2 ** 20;

export default endpoints({
  '/hello.json': open(() => ok()),

  // The installed version is the newest one.
  '/applogin/check-version.json': open(({ data }) => ok({ data: { status: 0, version: data.version } })),

  '/common/current-time.json': () => ok({ data: now() }),

  '/common/upload-file.json': ({ files }) => {
    const file = must(files[0], '请选择文件');
    if (file.bytes.length >= largest) return refuse('上传文件不能超过20M');
    return ok({ imgUrl: `/files${storeFile(file)}`, fileName: file.name });
  },

  '/common/upload-video-param.json': () => {
    const key = () => randomBytes(16).toString('hex');
    return ok({ data: { accessKey: key(), accessKeySecret: key(), securityToken: key() } });
  },
});
