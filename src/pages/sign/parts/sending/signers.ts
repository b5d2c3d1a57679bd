import type { SentSigner, SignField } from '@/services/sign/api';
import { signingPersons, type Content } from '@/services/sign/content';
import type { FlowSigner } from '@/services/sign/record';

/** `telText` is the number as it is being edited. */
export type ShownSigner = FlowSigner & { telText: string };

const company = 2;

const fieldAt = (keyword?: string): SignField => ({ keyword, keywordSource: keyword ? 1 : 0, offsetType: 1 });
const plain = (number = '') => String(number).toLowerCase().replace(/\s/g, '');

/** Of those whom the service holds, the persons who sign somewhere in the contract. */
export function shownSigners(content: Content, flow: FlowSigner[] = []): ShownSigner[] {
  const numbers = signingPersons(content).map(({ IDcard }) => String(IDcard));
  return flow
    .filter(({ name, idNumber, type }) => name && type !== company && numbers.includes(String(idNumber)))
    .map((signer) => ({ ...signer, telText: signer.tel ?? '' }));
}

/** The seal first, then the persons. Those who share a document number take a line each. */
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
