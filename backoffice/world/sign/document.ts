/*
 * Draws contract content as an HTML page and stores the page of a signed contract. documentOf
 * replaces the placeholder spans in the wording: kindsOf tells which kinds of field an id stands
 * for, and drawn or plain underlined text supplies the HTML. signedFile runs this with the signers
 * and keeps the resulting URL on the record, so later calls return the same file.
 */
import type { Content } from '../../../src/services/sign/content';
import { documentLabel, kindsOf, readContent, textOf } from '../../../src/services/sign/fields';
import { storeFile } from '../../frame/uploads';
import { contentOf } from './content';
import { sealPicture } from './seals';
import type { Signer, SignRecord } from './signs';

const escaped = (text: unknown = '') => String(text).replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
/**
 * An empty value becomes wide spaces, so the underline stays visible as a gap to fill.
 */
const blank = (text?: string) => `<u>&ensp;${escaped(text) || '&emsp;&emsp;&emsp;'}&ensp;</u>`;

/** The contract as an HTML page; the real service makes a PDF. `templateContent` must come from a template. `signers` adds signatures. */
export function documentOf(content: Content, signers?: Signer[]) {
  const filled = readContent(content);
  const signature = ({ id }: { id: string }) => {
    // Signer and person field are matched by ID number, not by name. A person whose number no
    // signer has gets no signature.
    const signer = signers?.find(({ idNumber }) => idNumber === filled.IDcardArr[id]?.IDcard);
    return signer ? `<em>${escaped(signer.name)}</em> <small>${signer.signTime}</small> ` : '';
  };
  // A kind that is not listed, or whose function gives undefined, is drawn as underlined text by
  // field. An empty string counts as drawn, so orgSeal without signers leaves nothing behind.
  const drawn: Record<string, ((key: string) => string | undefined) | undefined> = {
    // The stored title brings its own tags. They are removed before escaping, or they would show
    // as text.
    title: (key) => `<h2>${escaped(filled.titleArr[key]?.replace(/<[^>]*>/g, ''))}</h2>`,
    inputIDcard: (key) => blank(filled.IDcardArr[key]?.name) + documentLabel(filled.IDcardArr[key]) + blank(filled.IDcardArr[key]?.IDcard),
    inputCheckBox: (key) => (filled.checkBoxArr[key] ? '☑ ' : '☒ '),
    pageSplit: () => '<hr>',
    inputAutograph: (key) =>
      filled.autographArr
        ?.find(({ id }) => id === key)
        ?.value?.map(signature)
        .join(''),
    orgSeal: () => (signers && filled.orgSeal?.id ? `<img alt="公章" src="${sealPicture(filled.orgSeal.id)}">` : ''),
  };
  const field = (_: string, key: string) =>
    kindsOf(key)
      .map((kind) => drawn[kind.keyword]?.(key) ?? blank(textOf(filled, kind, key)))
      .join('');

  // The pattern accepts only an empty span with nothing but an id, exactly as htmlOf in
  // templates.ts writes it. A further attribute would leave the field unfilled.
  return `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${escaped(content.title)}</title>
<style>
  body { max-width: 720px; margin: auto; padding: 24px; font: 15px/2 serif; }
  h1, h2 { text-align: center; } em { font-size: 22px; } img { width: 116px; vertical-align: middle; }
</style>
<h1>${escaped(content.title)}</h1>
${content.templateContent?.replace(/<span id="(\w+)"><\/span>/g, field)}
</html>`;
}

/** The signed document on the file host, created when it is first needed. */
export function signedFile(sign: SignRecord) {
  if (sign.stage !== 'signed') return undefined;
  if (!sign.fileUrl) {
    const bytes = Buffer.from(documentOf(contentOf(sign), sign.signers));
    // Even reading a record through signDetail can therefore store a file and change the record.
    sign.fileUrl = `/files${storeFile({ name: 'signed.html', type: 'text/html; charset=utf-8', bytes }, '/sign')}`;
  }
  return sign.fileUrl;
}
