import { native } from './native';

/** For a tap on "黏贴": the phone may ask the user first. Rejects when the clipboard may not be read. */
export async function pastedText(): Promise<string> {
  if (!native) return navigator.clipboard.readText();
  const { Clipboard } = await import('@capacitor/clipboard');
  const { type, value } = await Clipboard.read();
  return type.startsWith('text/') ? value : '';
}

/** A browser asks the user at every read, so the clipboard is read only if the permission is already granted. */
async function mayLook() {
  if (native) return true;
  const { state } = await navigator.permissions.query({ name: 'clipboard-read' as PermissionName });
  return state === 'granted';
}

/** Reads the clipboard without being asked by the user. Empty if there is no text or it may not be read. */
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
