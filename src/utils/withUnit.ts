/** "89㎡"; empty when there is no figure. */
export const withUnit = (figure: number | string | null | undefined, unit: number | string = '') => (figure ? `${figure}${unit}` : '');
