// @vitest-environment node
import { afterEach, expect, it } from 'vitest';
import { signingPersons } from '../../../src/services/sign/content';
import { fieldKinds } from '../../../src/services/sign/fields';
import signPlays from '../../desk/sign';
import { play } from '../../frame/plays';
import { resetWorld } from '../../frame/table';
import { signedIn, startBackOffice } from '../../testing';
import { pendingApproval } from '../../world/audit/approvals';
import { pass } from '../../world/audit/filing';
import { contentOf } from '../../world/sign/content';
import { signs, statusOf, type SignRecord } from '../../world/sign/signs';
import { templates } from '../../world/sign/templates';
import { staff } from '../../world/staff/staff';

// The tests change the shared tables, so each must hand them back fresh to the next.
afterEach(resetWorld);

const broker = '13800000003';
/**
 * Takes the first record created by user 3 in the given status. The tests depend on the starting
 * data holding one in status 1 and one in status 5.
 */
const own = (status: number) => signs.first((sign) => sign.createUserId === 3 && statusOf(sign) === status)!;

/**
 * Built anew for each request, because the signers are read from the record at that moment. The id
 * and idNumber must pair up as stored, or sign.json refuses them. The phone number only has to be
 * well formed, so one number does for all.
 */
const sending = ({ signId, signers }: SignRecord) => ({
  signId,
  signers: signers.map(({ id, idNumber }) => ({ signerType: 1, signFlowSignerId: id, idCardNo: idNumber, tel: '13912345678' })),
});

it('begins with every status, and with every kind of field in its templates', () => {
  // Eight distinct results of statusOf must occur, so dropping the only record with some status
  // from the starting data fails here.
  expect(new Set(signs.all().map(statusOf)).size).toBe(8);
  const html = templates.map(({ blank }) => blank.templateContent).join();
  // The quote after the keyword is left open on purpose to match by prefix: a keyword inputAmount
  // would be found in an id inputAmount_deposit. Comparing with an empty list makes a failure
  // print the kinds that are absent.
  expect(fieldKinds.filter(({ keyword }) => !html.includes(`id="${keyword}`))).toEqual([]);
});

// Walks one record through the whole course: saving, starting, approval, a seal switched off and
// on, sending, and a refused deletion. Each step relies on the state the one before it left, so
// the order cannot be changed.
it('sends a sale only while what was approved stands, and under a seal that is authorised', async () => {
  const call = await signedIn(broker);
  const sign = own(5);
  const { signId, contractName, content } = sign;
  // The same name and content are saved back, and even that is enough to make the earlier approval
  // no longer count.
  await call('/sign/save.json', { signId, contractName, content });
  expect(await call('/sign/sign.json', sending(sign))).toMatchObject({ ok: false });

  // The accounts are taken from the contract's own content, so that they agree with the persons it
  // names.
  const signerAccounts = signingPersons(contentOf(sign)).map(({ name, IDcard }) => ({ name, idNumber: IDcard }));
  const started = await call('/sign/create-sign.json', { sign: { signId, contractName, content, signOrgSealId: 1 }, signerAccounts });
  expect(started.data).toMatchObject({ needAudit: true });
  expect(await call('/sign/sign.json', sending(sign))).toMatchObject({ ok: false });
  // While the approval is pending, the content cannot be saved either.
  expect(await call('/sign/save.json', { signId, contractName, content })).toMatchObject({ ok: false });

  // An approval may need more than one pass, so this goes on until none is pending for the record.
  while (pendingApproval('99', signId)) pass(staff.get(1)!, pendingApproval('99', signId)!);
  await play(signPlays.authoriseSeal, { sealId: 1, authorised: false });
  // Code 6 is an answer, not a refusal, and leaves the record unsent. That is why the same request
  // succeeds once the seal is authorised again.
  expect((await call('/sign/sign.json', sending(sign))).data).toEqual({ code: 6 });
  await play(signPlays.authoriseSeal, { sealId: 1, authorised: true });
  expect((await call('/sign/sign.json', sending(sign))).data).toEqual({ code: 0 });
  expect(await call('/sign/delete.json', { signId })).toMatchObject({ ok: false });
});

it("keeps records from other brokers, the wording as it is, and what people typed out of the document's HTML", async () => {
  const { app, client } = await startBackOffice();
  const { call, signIn } = client();
  await signIn(broker);
  const other = signs.first(({ createUserId }) => createUserId !== 3)!;
  expect(await call('/sign/init-for-update-sign.json', { signId: other.signId })).toMatchObject({ code: 80 });

  // Overlays one change on valid content, so that a refusal can only come from that change.
  const preview = (change: object) =>
    call('/sign/get-remote-pdf-gen-url.json', { content: JSON.stringify({ ...contentOf(own(1)), ...change }) });
  // The wording of the template is not the user's to change, so altered templateContent is refused
  // outright.
  expect(await preview({ templateContent: '<script></script>' })).toMatchObject({ ok: false });
  const { data } = await preview({ terms: { value: '<script>条款</script>' } });
  const { body } = await app.inject(`/api/preview.html?id=${data}`);
  // Typed text is kept but escaped: its angle bracket has to arrive as character code 60, not as
  // the start of a tag.
  expect(body).toContain('条款&#60;');
  expect(body).not.toContain('<script');
});
