import { native } from './native';

/** A browser would ask the user at every look, so it looks only where that is settled. */
async function readInBrowser() {
  const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName });
  return state === 'granted' ? await navigator.clipboard.readText() : '';
}

/** The text on the clipboard; empty when there is none or it may not be read. */
export async function readClipboard(): Promise<string> {
  try {
    if (!native) return await readInBrowser();
    const { Clipboard } = await import('@capacitor/clipboard');
    const { type, value } = await Clipboard.read();
    return type.startsWith('text/') ? value : '';
  } catch {
    return '';
  }
}

/** Answers whether the text is on the clipboard now. */
export async function writeClipboard(text: string): Promise<boolean> {
  try {
    if (native) {
      const { Clipboard } = await import('@capacitor/clipboard');
      await Clipboard.write({ string: text });
    } else {
      await navigator.clipboard.writeText(text);
    }
    return true;
  } catch {
    return false;
  }
}
