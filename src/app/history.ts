import { watch } from 'vue';
import { onBackKey, quit } from '@/platform/lifecycle';
import { closeTopLayer } from './layers';
import { entryPage, findRoute } from './pages';
import { back, relaunch, splitAddress, stack, topPage } from './stack';

/**
 * The browser keeps two entries for the app: one beneath, and the one that carries the address of the top page.
 * Going back to the first is the phone's back key.
 */
const beneath = { entry: 'beneath' };
const top = { entry: 'top' };

const addressOf = () => topPage()?.address ?? '#/';

function pressBackKey() {
  if (closeTopLayer()) return;
  const page = topPage();
  if (page?.run('backKey').includes(true)) return;
  if (stack.length === 1 && page?.route.meta.isQuit) quit();
  else back();
}

function openAddress() {
  const address = location.hash.slice(1);
  const [path, query] = splitAddress(address || entryPage);
  relaunch(findRoute(path) ? path : entryPage, query);
  if (address && !findRoute(path)) relaunch(address);
}

export function startHistory() {
  openAddress();
  history.replaceState(beneath, '');
  history.pushState(top, '', addressOf());
  watch(() => addressOf(), (address) => history.replaceState(top, '', address));

  addEventListener('popstate', ({ state }) => {
    if (state?.entry === 'beneath') {
      pressBackKey();
      history.pushState(top, '', addressOf());
    } else if (!state) {
      openAddress();
      history.replaceState(top, '', addressOf());
    }
  });
  onBackKey(pressBackKey);
}
