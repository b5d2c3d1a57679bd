import type { Check } from '@/services/house/check';
import type { House } from '@/services/house/record';

const names: (keyof Check)[] = ['checkNo', 'guidePricing', 'houseCheckQrcode', 'ownershipCertType', 'ownershipCertNo', 'ownerCertNo'];

export const checkOf = (house: House) => Object.fromEntries(names.map((name) => [name, String(house[name] ?? '')])) as unknown as Check;

/** A price alone does not count as a verification. */
export const isChecked = (check: Check) => names.some((name) => name !== 'guidePricing' && check[name]);

/** Which of the values the company requires. */
export interface Asked {
  price: boolean;
  certificates: boolean;
}

/** What a page does after it has changed the verification. */
export const leaving = { answer: 'initHouseDetail', back: true, after: 1000 } as const;
