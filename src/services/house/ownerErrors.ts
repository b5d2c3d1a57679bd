/*
 * Checks an owner's name and phone for a form. Each entry of `ownerErrors` takes the owner and the
 * page's rules, builds its list of checks and lets `errorOf` pick the message to show.
 */
import type { Owner } from './owners';
import { matches, required } from '@/composables/form';
import { regTable } from '@/utils/regTable';
import { asPhone } from '@/utils/typed';

interface OwnerRules {
  fieldMap?: Partial<Record<'ownerName' | 'tel', { required?: boolean }>>;
  /** Phones must be landlines or mobile numbers. */
  enableOwnerTelLimit?: boolean;
}

/**
 * The first rule that fails decides the message, so the order of the arguments matters: `required`
 * stands before the pattern.
 */
const errorOf = (value: string | undefined, ...rules: ReturnType<typeof required>[]) => {
  for (const rule of rules) {
    const error = rule(value, undefined);
    if (error) return error;
  }
  return '';
};

/** The error in an owner's name or phone; empty if there is none. */
export const ownerErrors = {
  ownerName: ({ ownerName }: Owner, { fieldMap }: OwnerRules) =>
    errorOf(
      ownerName,
      ...(fieldMap?.ownerName?.required ? [required('请输入业主姓名')] : []),
      matches(regTable.nameReg, '请输入正确姓名！'),
    ),
  // An absent `tel` becomes an empty text before `asPhone` gets it. `enableOwnerTelLimit` only
  // chooses the pattern; whether a phone is required depends on `fieldMap` alone.
  tel: ({ tel = '' }: Owner, { fieldMap, enableOwnerTelLimit }: OwnerRules) =>
    errorOf(
      asPhone(tel),
      ...(fieldMap?.tel?.required ? [required('请输入业主电话')] : []),
      matches(enableOwnerTelLimit ? regTable.telNlineReg : regTable.allTelReg, '请输入正确固话或电话号码'),
    ),
};
