/*
 * Stores uploaded files and issues the keys with which videos are uploaded, refusing both once
 * storage is full.
 */
import { endpoints, must, ok, refuse } from '../../frame/endpoints';
import { issueKeys } from '../../frame/storeKeys';
import { storageIsFull, storeFile } from '../../frame/uploads';
import { houseOf } from '../../world/house/changes';

/**
 * 20 × 1,048,576 = 20,971,520 bytes. The test below uses >=, so a file of exactly this size is
 * already refused.
 */
const largest = 20 * 2 ** 20;

export default endpoints({
  '/common/upload-file.json': ({ files }) => {
    const file = must(files[0], '请选择文件');
    if (storageIsFull()) return refuse('存储空间不足', 96);
    if (file.bytes.length >= largest) return refuse('上传文件不能超过20M');
    return ok({ imgUrl: `/files${storeFile(file)}`, fileName: file.name });
  },

  '/common/upload-video-param.json': () =>
    storageIsFull() ? refuse('储存空间不足，请联系贵公司管理员升级储存空间') : ok({ data: issueKeys() }),

  '/house/get-upload-video-params.json': ({ data, user }) => {
    // Called only for its check on the listing; the result is not needed.
    houseOf(user, data.houseId);
    // The keys lie beside an empty data here, while upload-video-param puts them inside data.
    return storageIsFull() ? refuse('存储空间不足', 95) : ok({ data: {}, ...issueKeys() });
  },
});
