/**
 * The files that a save sends from an editor's grid. A loaded file keeps all its data from the service. A loaded file without an
 * address, which the grid cannot show, is kept too.
 */
export const filesToSend = (shown: { url: string }[], loaded: { url?: string }[] = []) => [
  ...shown.map(({ url }) => loaded.find((file) => file.url === url) ?? { url }),
  ...loaded.filter(({ url }) => !url),
];
