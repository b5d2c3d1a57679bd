import { aboutHouse } from './aboutHouse';
import type { ApiReply } from '@/utils/request';

export const keyApi = {
  /** Records that the user has looked at the key; nothing of the answer is read. */
  viewKey: aboutHouse('/house/view-key.json', { plainText: true }),
  /** The password of the door's lock; with a token when a follow-up is owed for it. */
  getKeyPassword: aboutHouse<ApiReply<string> & { token?: string }>('/house/get-key-password.json'),
  initForKey: aboutHouse<ApiReply<{ keyPassword?: string }>>('/house/init-for-key.json'),
};
