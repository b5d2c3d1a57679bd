import { busy, confirm } from '@/app/overlay';
import { stayHere } from '@/app/stack';
import { signApi } from '@/services/sign/api';
import type { Identity } from '@/services/sign/content';
import { upload } from '@/utils/upload';

export const mainlandCard = 'CRED_PSN_CH_IDCARD';

const cardNumber = /^[1-9]\d{5}(\d\d(0\d|1[0-2])([0-2]\d|3[01])\d{3}|[1-9]\d{3}(0\d|1[0-2])([0-2]\d|3[01])\d{3}[\dX])$/;

/** Only the number of a mainland card can be checked; it may be empty. */
export const isAcceptable = ({ IDcard, IDtype }: Identity) => !IDcard || IDtype !== mainlandCard || cardNumber.test(IDcard);

/** Reads the data from a photo of a card. If that fails, the user may take another photo. */
export function readCard(take: (identity: Identity) => void) {
  async function recognise(url: string) {
    const isHere = stayHere();
    const idle = busy('识别中，请稍后');
    const reply = await signApi.readIdCard({ url }).catch(() => undefined);
    idle();
    if (reply?.ok && reply.data?.idCardNum) return take({ IDcard: reply.data.idCardNum, name: reply.data.name ?? '' });
    if (!isHere()) return;
    const content = reply?.msg || '无法识别身份证，请重新拍照';
    if (await confirm({ title: '提示', content, cancelText: '手动输入', confirmText: '重试' })) readCard(take);
  }
  upload({ name: 'file', data: { type: 'houseImage' }, options: { count: 1 } }, ({ imgUrl }) => void recognise(imgUrl));
}
