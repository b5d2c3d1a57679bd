/**
 * What a save sends of the files in an editor's grid: one that was loaded keeps all that the service knows of it,
 * and one that has lost its address, which the grid cannot show, stays.
 */
export const filesToSend = (shown: { url: string }[], loaded: { url?: string }[] = []) => [
  ...shown.map(({ url }) => loaded.find((file) => file.url === url) ?? { url }),
  ...loaded.filter(({ url }) => !url),
];
