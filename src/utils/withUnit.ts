/** "89㎡"; empty when there is no figure. */
export const withUnit = (figure: number | string | null | undefined, unit = '') => (figure ? `${figure}${unit}` : '');
