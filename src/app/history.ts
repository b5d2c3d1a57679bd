import { watch } from 'vue';
import { onBackKey, quit } from '@/platform/lifecycle';
import { detailBeneath } from './detailPages';
import { closeTopLayer } from './layers';
import { entryPage, findRoute } from './pages';
import { back, open, outside, relaunch, splitAddress, stack, topPage, type Handlers, type PageEntry } from './stack';

/**
 * The browser always has an entry of the app beneath the one that carries the address of the top page.
 * Going back to it is the phone's back key.
 */
const own = { app: true };

const addressOf = () => topPage()?.address ?? '#/';

export function pressBackKey() {
  if (closeTopLayer()) return;
  const page = topPage();
  if (page?.run('backKey').includes(true)) return;
  if (stack.length === 1 && page?.route.meta.isQuit) quit();
  else back();
}

function openAddress() {
  const address = location.hash.slice(1);
  const [path, query] = splitAddress(address || entryPage);
  const detail = detailBeneath(path, query);
  if (detail) {
    const loaded = (on: Handlers) => topPage() === beneath && open(outside(path), query, { on });
    const beneath: PageEntry | undefined = relaunch(outside(detail.route), detail.query, { on: { loaded } });
    return;
  }
  relaunch(findRoute(path)?.path ?? entryPage, query);
  if (address && !findRoute(path)) relaunch(outside(address));
}

export function startHistory() {
  openAddress();
  history.replaceState(own, '');
  history.pushState(own, '', addressOf());
  watch(
    () => addressOf(),
    (address) => history.replaceState(own, '', address),
  );

  addEventListener('popstate', ({ state }) => {
    if (state) {
      pressBackKey();
      history.pushState(own, '', addressOf());
    } else {
      // An address that the user typed.
      openAddress();
      history.replaceState(own, '', addressOf());
    }
  });
  onBackKey(pressBackKey);
}
