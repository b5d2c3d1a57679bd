import { expect, test } from 'vitest';
import { regTable } from './regTable';

const cases: Partial<Record<keyof typeof regTable, { yes: string[]; no: string[] }>> = {
  telReg: { yes: ['13800000003'], no: ['12800000003', '1380000000', '138000000031'] },
  telNlineReg: { yes: ['0571-88886666', '021-8888666', '店里13800000003'], no: ['88886666', '14200000003'] },
  allTelReg: { yes: ['13800000003|0571-88886666'], no: ['', '138 0000'] },
  areaReg: { yes: ['89', '89.55'], no: ['89.', '89.555', '1234567890'] },
  passwordReg: { yes: ['abc123'], no: ['abc12', 'abc_123'] },
  numberReg: { yes: ['0.5', '10', '1.0'], no: ['0', '00', '0.0', '10.'] },
  numberReg2: { yes: ['0', '12'], no: ['012', '1.5'] },
  nameReg: { yes: ['王芳', 'Li_Lei'], no: ['王', '王 芳', '王芳2'] },
  wechatReg: { yes: ['abc-12_3'], no: ['_abcdef', 'abcde'] },
  netAddressReg: { yes: ['https://a.example/x?y=1'], no: ['a.example', 'javascript://a'] },
};

test.each(Object.entries(cases))('%s', (name, { yes, no }) => {
  const accepts = (text: string) => regTable[name as keyof typeof regTable].test(text);
  expect(yes.filter((text) => !accepts(text))).toEqual([]);
  expect(no.filter(accepts)).toEqual([]);
});
