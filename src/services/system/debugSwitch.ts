/*
 * Switches the debug console on by a scanned code and off by a confirmed question; the restart
 * that applies the change happens only after the user agrees to it.
 */
import { confirm } from '@/app/overlay';
import { restart } from '@/platform/lifecycle';
import { scanCode } from '@/platform/scan';
import { closeDebugger, openDebugger } from '@/utils/debug/debugger';

/** The debug console appears or disappears at the next start. */
export async function unlockByScan() {
  const text = await scanCode();
  if (!text || !openDebugger(text)) return;
  if (await confirm({ title: '提示', content: '开启调试功能，并重新启动' })) restart();
}

export async function lockDebugger() {
  if (!(await confirm({ title: '提示', content: '关闭调试功能，并重新启动' }))) return;
  closeDebugger();
  restart();
}
