import type { Figure } from '@/services/calculator/api';
import { asNumber } from '@/utils/typed';

/** The forms hold what was typed as text, so that "4." can go on to "4.9". */
export const figureOf = (text: string): Figure => text && Number(text);

export const isFilled = (text: string) => Number(text) > 0;

const asRate = (text: string) => (Number(asNumber(text)) > 100 ? '100' : asNumber(text));

const typed = { keypad: 'decimal', placeholder: '0' } as const;

/** What `b-input-row` takes for each kind of entry. */
export const amountRow = { ...typed, unit: '万', max: 8, clean: asNumber };
export const rateRow = { ...typed, unit: '%', max: 5, clean: asRate };
