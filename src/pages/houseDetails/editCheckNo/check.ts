import type { Check } from '@/services/house/check';
import type { House } from '@/services/house/record';

const names: (keyof Check)[] = ['checkNo', 'guidePricing', 'houseCheckQrcode', 'ownershipCertType', 'ownershipCertNo', 'ownerCertNo'];

export const checkOf = (house: House) => Object.fromEntries(names.map((name) => [name, String(house[name] ?? '')])) as unknown as Check;

/** A price alone is no verification. */
export const isChecked = (check: Check) => names.some((name) => name !== 'guidePricing' && check[name]);

/** Which of the values a company has to fill in. */
export interface Asked {
  price: boolean;
  certificates: boolean;
}

/** How a page that has changed the verification leaves. */
export const leaving = { answer: 'initHouseDetail', back: true, after: 1000 } as const;
