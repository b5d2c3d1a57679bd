import eruda from 'eruda';
import { effectScope } from 'vue';
import { useAppEvent } from '@/app/events';
import { consolePage } from '@/app/pages';
import { open } from '@/app/stack';
import { restart } from '@/platform/lifecycle';
import { closeDebugger } from './debugLock';
import './debugConsole.css';

/*
 * Loaded only while the debug console is unlocked. It collects the app's log, and a button on every page opens it. Its tools never
 * show the data of calls.
 */

const panel = document.createElement('div');
panel.className = 'debug-panel';
// If the console starts outside the document, its tools stay hidden.
document.body.append(panel);
eruda.init({ container: panel, inline: true, tool: ['console', 'elements', 'info'] });
panel.remove();

/** Puts the console into its page. */
export function showConsole(frame: HTMLElement) {
  frame.append(panel);
  eruda.show();
}

const button = document.createElement('button');
button.className = 'debug-button';
button.textContent = '调试';
button.onclick = () => open(consolePage);
document.querySelector('#app')!.append(button);

effectScope(true).run(() =>
  useAppEvent('Kxhide', () => {
    closeDebugger();
    restart();
  }),
);
