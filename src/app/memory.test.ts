/*
 * Checks what stays in storage when the company or the user changes.
 */
import { expect, it } from 'vitest';
import { getStorage, setStorage } from '@/platform/storage';
import { companyKeys, contractCustKey, enterCompany, forgetUser } from './memory';

it("keeps a company's departments and people for its next user, and for nobody of another company", () => {
  enterCompany(1);
  setStorage(companyKeys.oftenAgents, [{ userId: 3 }]);
  enterCompany(1);
  expect(getStorage(companyKeys.oftenAgents)).toHaveLength(1);
  // 2 differs from the remembered 1, so the company's keys are removed; the repeated 1 above
  // removed nothing.
  enterCompany(2);
  expect(getStorage(companyKeys.oftenAgents)).toBeUndefined();
});

it('leaves no customer of a contract on the phone of somebody who has signed out', () => {
  // The key is matched anywhere in the name, so the prefix does not keep it from being deleted.
  setStorage(`7_${contractCustKey}buy`, [{ tel: '13900000001' }]);
  setStorage('7_other', 1);
  forgetUser();
  expect(Object.keys(localStorage)).toEqual(expect.not.arrayContaining([expect.stringContaining(contractCustKey)]));
  expect(getStorage('7_other')).toBe(1);
});
