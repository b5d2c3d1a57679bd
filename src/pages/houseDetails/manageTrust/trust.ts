import type { Person } from '@/services/house/record';

/** The owner's letter of entrustment. */
export interface Trust {
  trustType?: string;
  trustNo?: string;
  trustBegin?: string;
  trustEnd?: string;
  /** The same days as they are shown. */
  trustBeginStr?: string;
  trustEndStr?: string;
  trustUserId?: number;
  trustUser?: Person;
  trustRemark?: string;
  /** Pictures of the sheets, joined by ",". */
  trustFile?: string;
  trustVideo?: string;
}

export const noTrust = '无委托书';

export const isTrusted = ({ trustType }: Trust) => !!trustType && trustType !== noTrust;

export const sheetsOf = ({ trustFile }: Trust) => (trustFile ? trustFile.split(',') : []);
