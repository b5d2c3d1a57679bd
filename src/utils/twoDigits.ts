/** A part of a date or a clock: 7.9 is "07". */
export const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0');
