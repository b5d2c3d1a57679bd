import { $toast } from '@/app/toast';
import { makePhoneCall } from '@/utils/overwrite';

export const call = (tel = '') => makePhoneCall(tel).catch(() => $toast('该设备无法拨打电话'));
