/*
 * Turns a signed record into the starting fields of a contract form. The record's own fields come
 * first and are then overridden by the parties, property details, price and files taken from its
 * parsed content.
 */
import type { Archive } from '@/services/contract/formApi';
import type { ContractFields, Party } from '@/services/contract/record';
import type { Content } from '@/services/sign/content';
import { IDtypeMap, ofSide } from '@/services/sign/slots';
import { parsedRecord } from '@/utils/parsed';

const certTypes: Record<string, string> = { 公民身份证: '身份证', 护照: '护照' };

/** The fields of a new contract, from a signed record. */
export function archivedFields(archive: Archive): ContractFields {
  const { IDcardArr = [], textArr = [], amountArr = [] } = parsedRecord<Content>(archive.content);
  const { signFlowSigners = [], contractFileList = [], signFileUrl } = archive;

  // A template has places for people who may not exist, such as a co-owner.
  const people = IDcardArr.filter(({ value }) => value?.name || value?.IDcard);
  // The phone number comes from the last signer with the same non-empty id number; without a match
  // it stays undefined. Unlisted certificate types become 其他.
  const partiesOf = (side: 'owner' | 'cust') =>
    ofSide(people, side).map(({ role, value: { name, IDcard, IDtype = '' } = {} }): Party => ({
      type: role,
      name,
      certType: certTypes[IDtypeMap[IDtype] ?? ''] ?? '其他',
      certNo: IDcard,
      tel: signFlowSigners.findLast(({ idNumber }) => idNumber && idNumber === IDcard)?.tel,
    }));
  // If a slot occurs several times, the last filled one counts.
  const textOf = (slot: string) => textArr.findLast(({ sub, value }) => sub === slot && value)?.value ?? '';
  // Held in yuan; a sale is shown in 万, so 1500000 becomes 150, while other types keep the figure
  // and a missing price stays empty.
  const yuan = amountArr.findLast(({ sub, value }) => sub === 'dealAmount' && value?.number)?.value?.number ?? '';

  return {
    ...archive,
    ownerList: partiesOf('owner'),
    custList: partiesOf('cust'),
    address: textOf('propertyAddr'),
    area: textOf('propertyArea'),
    propertyNo: textOf('propertyNo'),
    contractPrice: yuan && archive.bizType === 'sell' ? Number(yuan) / 10_000 : yuan,
    contractFileList: [...contractFileList, ...(signFileUrl ? [{ url: signFileUrl }] : [])],
  };
}
