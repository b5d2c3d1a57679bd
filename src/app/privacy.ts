import { createApp } from 'vue';
import { bench } from '@/platform/bench';
import { quit } from '@/platform/lifecycle';
import { native } from '@/platform/native';
import { closeSplash } from '@/platform/splash';
import { getStorage, setStorage } from '@/platform/storage';
import { system } from '@/platform/system';

const key = 'privacyAccepted';

const mustAsk = () => system.platform === 'android' && (native || bench?.setting('firstStart')) && !getStorage(key);

/** Android users must accept the policies before they see the first page. If they refuse, the app closes. */
export async function acceptPolicies() {
  if (!mustAsk()) return;
  void closeSplash();
  const { default: PrivacyPrompt } = await import('./PrivacyPrompt.vue');
  await new Promise<void>((resolve) => {
    const prompt = createApp(PrivacyPrompt, {
      onAccept() {
        setStorage(key, true);
        prompt.unmount();
        resolve();
      },
      onRefuse: quit,
    });
    prompt.mount('#app');
  });
}
