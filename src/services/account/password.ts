import { form, plainText } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export const passwordApi = {
  /** The reply is the phone number itself; only a refusal has the usual form. */
  getUserMobile: plainText<string | number | ApiReply>('/user/get-user-tel.json'),
  sendVCode: form<ApiReply, [tel: string]>('/user/send-change-pwd-code.json', 'tel'),
  updatePwd: form<ApiReply, { tel: string; inputCode: string; password: string }>('/user/update-password.json'),
};
