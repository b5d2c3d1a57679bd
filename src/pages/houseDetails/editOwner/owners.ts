/*
 * Validates an owner's name and phone against the settings in `OwnerData`, which decide whether a
 * field is required and which pattern a phone must match.
 */
import type { Owner, OwnerData } from '@/services/house/owners';
import { matches, required } from '@/composables/form';
import { regTable } from '@/utils/regTable';

/**
 * Runs the rules in order and returns the first error. `required` is passed before `matches`, so
 * an empty required field is reported as missing and not as malformed.
 */
const errorOf = (value: string, ...rules: ReturnType<typeof required>[]) => {
  for (const rule of rules) {
    const error = rule(value, undefined);
    if (error) return error;
  }
  return '';
};

/** What is wrong with an owner's name or phone; empty when nothing is. */
export const ownerErrors = {
  ownerName: ({ ownerName }: Owner, { fieldMap }: OwnerData) =>
    errorOf(ownerName, ...(fieldMap.ownerName.required ? [required('请输入业主姓名')] : []), matches(regTable.nameReg, '请输入正确姓名！')),
  tel: ({ tel }: Owner, { fieldMap, enableOwnerTelLimit }: OwnerData) =>
    errorOf(
      tel,
      ...(fieldMap.tel.required ? [required('请输入业主电话')] : []),
      matches(enableOwnerTelLimit ? regTable.telNlineReg : regTable.allTelReg, '请输入正确固话或电话号码'),
    ),
};
