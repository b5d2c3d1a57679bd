import { expect, it } from 'vitest';
import { followTextError } from './followText';

it.each([
  ['', 0, '请填写跟进内容'],
  [' \n', undefined, '请填写跟进内容'],
  ['业主在家看房', 6, undefined],
  ['业主在家，OK 123', 6, '跟进内容需大于6个汉字'],
  ['OK', undefined, undefined],
])('%j with a minimum of %s characters', (text, minWord, error) => expect(followTextError(text, minWord)).toBe(error));
