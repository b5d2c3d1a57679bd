/** The file host draws a woman for an even number and a man for an odd one. */
export const portraitPath = (number: number, isWoman: boolean) => `/files/avatar/${number * 2 + (isWoman ? 0 : 1)}.png`;
