import { aboutHouse } from './aboutHouse';
import type { ApiReply } from '@/utils/request';

export const keyApi = {
  /** Records that the user has looked at the key; nothing of the answer is read. */
  viewKey: aboutHouse('/house/view-key.json', { plainText: true }),
  /** The password of the door's lock. If there is a token, the user must write a follow-up. */
  getKeyPassword: aboutHouse<ApiReply<string> & { token?: string }>('/house/get-key-password.json'),
  initForKey: aboutHouse<ApiReply<{ keyPassword?: string }>>('/house/init-for-key.json'),
};
