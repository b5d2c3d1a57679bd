import { expect, it } from 'vitest';
import { getStorage, setStorage } from '@/platform/storage';
import { companyKeys, enterCompany } from './memory';

it("keeps a company's departments and people for its next user, and for nobody of another company", () => {
  enterCompany(1);
  setStorage(companyKeys.oftenAgents, [{ userId: 3 }]);
  enterCompany(1);
  expect(getStorage(companyKeys.oftenAgents)).toHaveLength(1);
  enterCompany(2);
  expect(getStorage(companyKeys.oftenAgents)).toBeUndefined();
});
