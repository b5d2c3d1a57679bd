import { native } from './native';
import { plugin, type Plugins } from './plugins';

type IconPlugin = Plugins['AThree-AlternateIcons'];

const carried = ['iconcommon', ...(import.meta.env.VITE_APP_ICONS ?? '').split(',').filter(Boolean)];

/** Phones use a public plug-in. It accepts only icons that are part of the build. */
const onPhone: IconPlugin = {
  async change({ name }) {
    if (!carried.includes(name)) return { code: 1, msg: '应用中没有该图标' };
    const { AppIcon } = await import('@capacitor-community/app-icon');
    // The home screen may still show an icon of an earlier release.
    const { value: shown } = await AppIcon.getName();
    const others = [...new Set(shown ? [...carried, shown] : carried)].filter((other) => other !== name);
    return AppIcon.change({ name, disable: others, suppressNotification: false }).then(
      () => ({ code: 0, msg: '' }),
      ({ message }: Error) => ({ code: 1, msg: message }),
    );
  },
};

/** Switches the app's icon on the home screen, if this phone can. */
export const alternateIcons = (): IconPlugin | undefined => (native ? onPhone : plugin('AThree-AlternateIcons'));
