/*
 * Joins the drawings of `posterArt` with a thumbnail for each template of three business types.
 */
import { codeOf, layouts, templatesOf } from '../../src/services/poster/layouts/index';
import { artFolder } from '../../src/services/poster/layouts/pieces';
import { posterArt } from '../posterArt';
import { posterThumbnail } from '../posterThumbnail';

const thumbnails = ['sell', 'rent', 'new'].flatMap((bizType) =>
  templatesOf(bizType).map(({ num, index, thumbnail }, place) => [
    artFolder + thumbnail,
    posterThumbnail(layouts[codeOf(bizType, num, index)]!, bizType, place + 1),
  ]),
);

/**
 * Thumbnails are spread last, so they win where paths are equal.
 */
export const drawn: Record<string, string> = { ...posterArt, ...Object.fromEntries(thumbnails) };
