import { deviceId } from '@/platform/deviceId';
import { getStorage, setStorage } from '@/platform/storage';
import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** Every call sends this id of the phone, since a company may bind accounts to phones. */
const key = 'APP_UUID';

export async function getDeviceUID() {
  if (!getStorage(key)) setStorage(key, await deviceId());
}

export const deviceApi = {
  /** The number of this phone in the company's phone lock. */
  getDeviceNo: form<ApiReply<string>>('/appDevice/get-device-no.json'),
};
