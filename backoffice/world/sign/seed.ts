import type { SignRecord } from './signs';

export const seedSigns = (): SignRecord[] => [];
