import type { Trust } from '@/services/house/replies';

export const noTrust = '无委托书';

export const isTrusted = ({ trustType }: Trust) => !!trustType && trustType !== noTrust;

export const sheetsOf = ({ trustFile }: Trust) => (trustFile ? trustFile.split(',') : []);
