import { hosts } from '@/utils/config';
import { twoDigits } from '@/utils/twoDigits';

/** 3,723,000 → "62:03" */
export const durationText = (ms = 0) => `${twoDigits(ms / 60_000)}:${twoDigits((ms / 1000) % 60)}`;

/** 15,550 → "1.6万"; less than 10,000 in plain digits. */
export const fansText = (count = 0) => (count >= 10_000 ? `${(Math.round(count / 1000) / 10).toFixed(1)}万` : String(count));

/** Like `fansText`, but with a comma: "5,600". */
export const countText = (count = 0) => (count >= 10_000 ? fansText(count) : Number(count).toLocaleString('en-US'));

export const resource = (path: string) => `${hosts.secondFile}/app/resource/${path}`;
