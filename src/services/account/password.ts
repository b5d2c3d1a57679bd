import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export const passwordApi = {
  /** The reply is the phone number itself. */
  getUserMobile: form<string | number>('/user/get-user-tel.json'),
  sendVCode: form<ApiReply, [tel: string]>('/user/send-change-pwd-code.json', 'tel'),
  updatePwd: form<ApiReply, [fields: { tel: string; inputCode: string; password: string }]>('/user/update-password.json'),
};
