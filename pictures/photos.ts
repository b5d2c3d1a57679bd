import type { Chance } from '../backoffice/frame/random';
import * as indoors from './scenes/indoors';
import * as outdoors from './scenes/outdoors';

/** Drawn photos of properties. The colours and the furniture depend on the random numbers. */
const photos = { ...indoors, ...outdoors };

type PhotoKind = keyof typeof photos;

export const isPhotoKind = (kind: string): kind is PhotoKind => Object.hasOwn(photos, kind);

export const drawPhoto = (kind: PhotoKind, luck: Chance) => photos[kind](luck);
