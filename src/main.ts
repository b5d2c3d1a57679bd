import 'virtual:icons-start.css';
import './styles/tokens.css';
import './styles/base.css';
import './styles/shared.css';
import { createPinia } from 'pinia';
import { createApp } from 'vue';
import App from './App.vue';
import { installHelpers } from './app/helpers';
import { startHistory } from './app/history';
import { rememberStores } from './app/memory';
import { loadAhead, loadedPage, loadPage } from './app/pageLoader';
import { acceptPolicies } from './app/privacy';
import { setPageLoader } from './app/stack';
import { launch } from './app/start';
import { bench } from './platform/bench';
import { loadSecrets } from './platform/secrets';
import { initConfig } from './utils/config';

async function start() {
  await acceptPolicies();
  await loadSecrets();
  const app = createApp(App).use(createPinia().use(rememberStores));
  // Vue would only log these errors. Reported as uncaught, they make a browser test fail.
  if (bench) app.config.errorHandler = (error) => reportError(error);
  setPageLoader({ loadedPage, loadPage });
  installHelpers(app);
  initConfig(import.meta.env.VITE_ENV ?? 'local');
  startHistory();
  // The workbench calls the service as soon as it is mounted, so the host must be known by then.
  launch();
  app.mount('#app');
  // iPhones have no idle callback.
  (window.requestIdleCallback ?? setTimeout)(loadNext);
}

/** Loads what the next screen will need: the other icons, the pages that are opened most, and mouse support on a desktop. */
function loadNext() {
  void import('virtual:icons.css');
  void loadAhead();
  if (matchMedia('(hover: hover)').matches) void import('./platform/mouse').then(({ letMouseTouch }) => letMouseTouch());
}

void start();
