import { native } from './native';

/** For a tap on "黏贴": the phone may ask the user first. Rejects when the clipboard may not be read. */
export async function pastedText(): Promise<string> {
  if (!native) return navigator.clipboard.readText();
  const { Clipboard } = await import('@capacitor/clipboard');
  const { type, value } = await Clipboard.read();
  return type.startsWith('text/') ? value : '';
}

/** A browser would ask the user at every look, so it looks only where that is settled. */
async function mayLook() {
  if (native) return true;
  const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName });
  return state === 'granted';
}

/** The text on the clipboard, looked at unasked; empty when there is none or it may not be read. */
export async function readClipboard(): Promise<string> {
  try {
    return (await mayLook()) ? await pastedText() : '';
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
