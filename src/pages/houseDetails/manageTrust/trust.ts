/*
 * Tells whether a listing has a trust, where a missing type counts as `noTrust`, and lists its
 * files.
 */
import type { Trust } from '@/services/house/replies';
import { commaList } from '@/utils/lists';

export const noTrust = '无委托书';

export const isTrusted = ({ trustType }: Trust) => !!trustType && trustType !== noTrust;

export const sheetsOf = ({ trustFile }: Trust) => commaList(trustFile);
