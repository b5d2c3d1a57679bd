import type { Archive } from '@/services/contract/formApi';
import type { ContractFields, Party } from '@/services/contract/record';
import { IDtypeMap, placeholderText } from '@/services/sign/slots';
import { parsedRecord } from '@/utils/parsed';

type Items<Value> = { sub?: string; value?: Value }[];

/** What a contract takes of a filled template. */
interface Content {
  IDcardArr: Items<{ name?: string; IDcard?: string; IDtype?: string }>;
  textArr: Items<string>;
  amountArr: Items<{ number?: string | number }>;
}

const certTypes: Record<string, string> = { 公民身份证: '身份证', 护照: '护照' };

/** The fields of a new contract, from a signed record. */
export function archivedFields(archive: Archive): ContractFields {
  const { IDcardArr = [], textArr = [], amountArr = [] } = parsedRecord<Content>(archive.content);
  const { signFlowSigners = [], contractFileList = [], signFileUrl } = archive;

  // A template has slots for people whom a deal may lack, such as a co-owner.
  const people = IDcardArr.filter(({ value }) => value?.name || value?.IDcard);
  const partiesOf = (slots: RegExp, sideWords: RegExp) =>
    people
      .filter(({ sub = '' }) => slots.test(sub))
      .map(({ sub = '', value: { name, IDcard, IDtype = '' } = {} }): Party => ({
        type: placeholderText[sub]?.replace(sideWords, ''),
        name,
        certType: certTypes[IDtypeMap[IDtype] ?? ''] ?? '其他',
        certNo: IDcard,
        tel: signFlowSigners.findLast(({ idNumber }) => idNumber && idNumber === IDcard)?.tel,
      }));
  const textOf = (slot: string) => textArr.findLast(({ sub, value }) => sub === slot && value)?.value ?? '';
  const yuan = amountArr.findLast(({ sub, value }) => sub === 'dealAmount' && value?.number)?.value?.number ?? '';

  return {
    ...archive,
    ownerList: partiesOf(/sell|rent/, /卖方|出租/),
    custList: partiesOf(/buy|lease/, /买方|承租/),
    address: textOf('propertyAddr'),
    area: textOf('propertyArea'),
    propertyNo: textOf('propertyNo'),
    contractPrice: yuan && archive.bizType === 'sell' ? Number(yuan) / 10_000 : yuan,
    contractFileList: [...contractFileList, ...(signFileUrl ? [{ url: signFileUrl }] : [])],
  };
}
