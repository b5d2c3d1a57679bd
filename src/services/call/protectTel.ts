import { asPhone } from '@/utils/typed';

/** A phone number as it is shown to users who may not see it: 138****0003. */
export const protectTel = (tel: string | number | null | undefined) =>
  asPhone(tel ?? '')
    .split('|')
    .map((number) => {
      const third = number.length / 3;
      return number && `${number.slice(0, Math.min(3, Math.floor(third)))}****${number.slice(-Math.min(4, Math.ceil(third)))}`;
    })
    .join('|');

/** The number exists and no part of it is hidden, so it can be dialled. The service may send a single one as a number. */
export const isWholeTel = (tel?: string): tel is string => !!tel && !String(tel).includes('*');
