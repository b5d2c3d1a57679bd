import { readClipboard } from '@/platform/clipboard';
import { edition } from '@/utils/edition';

interface ClipboardRecord {
  /** Marks the text as an account. */
  c?: string;
  t?: string;
  p?: string;
}

const utf8 = (base64: string) => new TextDecoder().decode(Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0)));

/** The account on the clipboard, if there is one. The office sends it to new users, who copy it. */
export async function getLoginClipboard() {
  if (edition.$isExt) return undefined;
  try {
    const { c, t: tel, p: password } = JSON.parse(utf8(await readClipboard())) as ClipboardRecord;
    return c === 'loginErp' && tel && password ? { tel, password } : undefined;
  } catch {
    return undefined;
  }
}
