import type { FieldKind } from '@/services/sign/fields';

/** What the paper needs in order to be filled in; without it, it is only read. */
export interface Editing {
  placeholders: Record<string, string | undefined>;
  /** The user may use some company's seal. */
  hasSeals: boolean;
  tap: (fieldKey: string, kind: FieldKind) => void;
}
