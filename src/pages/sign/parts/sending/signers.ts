import type { SentSigner, SignField } from '@/services/sign/api';
import { signingPersons, type Content } from '@/services/sign/content';
import type { FlowSigner } from '@/services/sign/record';
import { asPhone } from '@/utils/typed';

/** `telText` is the number while the user edits it. */
export type ShownSigner = FlowSigner & { telText: string };

const company = 2;

const fieldAt = (keyword?: string): SignField => ({ keyword, keywordSource: keyword ? 1 : 0, offsetType: 1 });
const plain = (number = '') => String(number).toLowerCase().replace(/\s/g, '');

/** The persons known to the service who have a place to sign in the contract. */
export function shownSigners(content: Content, flow: FlowSigner[] = []): ShownSigner[] {
  const numbers = signingPersons(content).map(({ IDcard }) => String(IDcard));
  return flow
    .filter(({ name, idNumber, type }) => name && type !== company && numbers.includes(String(idNumber)))
    .map((signer) => ({ ...signer, telText: asPhone(signer.tel ?? '') }));
}

/** The seal first, then the persons. Persons with the same document number each get their own line. */
export function signersToSend(content: Content, shown: ShownSigner[]): SentSigner[] {
  const free = [...shown];
  const persons = signingPersons(content).map(({ name, IDcard, IDtype, areas }): SentSigner => {
    const position = free.findIndex(({ idNumber }) => plain(idNumber) === plain(IDcard));
    const [line] = position < 0 ? [] : free.splice(position, 1);
    const signFields = areas.map(({ key }) => fieldAt(key));
    return { name, idCardNo: IDcard, IDtype, signFields, signerType: 1, tel: line?.telText ?? '', signFlowSignerId: line?.id };
  });
  const { key, id } = content.orgSeal ?? {};
  return key && id ? [{ signFields: [fieldAt(key)], signerType: company }, ...persons] : persons;
}
