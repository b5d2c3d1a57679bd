let opened = 10_000;

/** What opens later stands above what was open before. */
export const nextLevel = () => ++opened;
