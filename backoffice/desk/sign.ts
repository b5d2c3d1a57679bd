/*
 * Plays the outside side of signing: a signer signs, or the authorisation of a seal is given or
 * lapses. `awaited` gives one entry for each signature still due, paired with its contract, so
 * that `run` can get from a signer's id back to the contract.
 */
import { now } from '../frame/dates';
import { plays } from '../frame/plays';
import { sealName, seals } from '../world/sign/seals';
import { completeIfSigned, signs } from '../world/sign/signs';

/** The newest first. */
const awaited = () =>
  signs
    .find(({ stage }) => stage === 'sent')
    .reverse()
    .flatMap((sign) => sign.signers.filter(({ signTime }) => !signTime).map((signer) => ({ sign, signer })));

export default plays({
  signerSigns: {
    title: '客户签署合同',
    fields: {
      signerId: {
        label: '签署人',
        options: () => awaited().map(({ sign, signer }) => [signer.id, `${sign.signId} ${sign.contractName} ${signer.name}`]),
      },
    },
    run({ signerId }) {
      const { sign, signer } = awaited().find((entry) => entry.signer.id === Number(signerId))!;
      signer.signTime = now();
      // signTime is set first, so that this signature counts in the check. The stage read
      // afterwards tells whether others are still due.
      completeIfSigned(sign);
      return sign.stage === 'signed' ? '各方已签署完成' : '已签署，等待其他签署人';
    },
  },

  authoriseSeal: {
    title: '公章授权或授权到期',
    fields: {
      sealId: { label: '公章', options: () => seals.all().map((seal) => [seal.id, sealName(seal)]) },
      authorised: { label: '已授权', value: false },
    },
    run({ sealId, authorised }: { sealId: number; authorised: boolean }) {
      seals.update(sealId, { authorised });
      return authorised ? '已授权' : '授权已到期';
    },
  },
});
