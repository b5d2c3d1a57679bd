import eruda from 'eruda';
import { effectScope } from 'vue';
import { useAppEvent } from '@/app/events';
import { consolePage } from '@/app/pages';
import { open, topRoute } from '@/app/stack';
import { restart } from '@/platform/lifecycle';
import { closeDebugger } from './debugLock';
import './debugConsole.css';

/*
 * Loaded only while the debug console is unlocked: from then on it collects the app's log,
 * and a button on every page opens it. None of its tools shows what calls carry.
 */

/** What the console's page shows. */
export const panel = document.createElement('div');
eruda.init({ container: panel, inline: true, tool: ['console', 'elements', 'info'] });
panel.className = 'debug-panel';

const button = document.createElement('button');
button.className = 'debug-button';
button.textContent = '调试';
button.onclick = () => topRoute() === consolePage.slice(1) || open(consolePage);
document.querySelector('#app')!.append(button);

effectScope(true).run(() =>
  useAppEvent('Kxhide', () => {
    closeDebugger();
    restart();
  }),
);
