let opened = 10_000;

/** A sheet that opens later is above those that were open before. */
export const nextLevel = () => ++opened;
