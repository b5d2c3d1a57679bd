import { choose } from '@/app/overlay';
import { $toast } from '@/app/toast';
import { makePhoneCall } from '@/utils/overwrite';
import { asPhone } from '@/utils/typed';

/** A stored text may hold several phone numbers. */
export const numbersIn = (tel: string) => asPhone(tel).split('|').filter(Boolean);

export const dialLine = (number: string) => `拨打 ${number}`;

/** Opens the dial screen. Of several numbers the user chooses one; before a single one, `agrees` may ask. */
export async function call(tel = '', agrees = async (_number: string) => true) {
  const numbers = numbersIn(tel);
  const [first = ''] = numbers;
  const position = numbers.length > 1 ? await choose(numbers.map(dialLine)) : (await agrees(first)) ? 0 : undefined;
  if (position !== undefined) await makePhoneCall(numbers[position] ?? '').catch(() => $toast('该设备无法拨打电话'));
}
