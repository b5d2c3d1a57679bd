import type { FieldKind } from '@/services/sign/fields';

/** What the paper needs to be filled in. Without it, the paper is read-only. */
export interface Editing {
  placeholders: Record<string, string | undefined>;
  /** The user may use the seal of at least one company. */
  hasSeals: boolean;
  tap: (fieldKey: string, kind: FieldKind) => void;
}
