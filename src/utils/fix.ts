import { writeClipboard } from '@/platform/clipboard';
import { system } from '@/platform/system';

interface ClipboardOptions {
  data: string;
  success?: () => void;
  fail?: () => void;
}

const interval = 500;
const duration = 3000;

async function write({ data, success, fail }: ClipboardOptions) {
  if (await writeClipboard(data)) success?.();
  else fail?.();
}

/** On newer iPhones the clipboard loses a text if WeChat opens right after it was copied. */
const losesText = () => system.platform === 'ios' && parseFloat(system.osVersion) > 16;

export const fix = {
  /** Puts a text on the clipboard so that it is still there in WeChat. */
  setClipboardData(options: ClipboardOptions) {
    if (!losesText()) return void write(options);
    const timer = setInterval(() => void write(options), interval);
    setTimeout(() => clearInterval(timer), duration);
  },
};
