import { native, phoneSystem } from './native';
import { signal } from './signal';

const height = signal<number>((emit) => {
  if (native) {
    void import('@capacitor/keyboard').then(({ Keyboard }) => {
      void Keyboard.addListener('keyboardWillShow', ({ keyboardHeight }) => emit(keyboardHeight));
      void Keyboard.addListener('keyboardWillHide', () => emit(0));
    });
    return;
  }
  const view = window.visualViewport;
  view?.addEventListener('resize', () => emit(Math.max(0, window.innerHeight - view.height)));
});

/** Reports how much of the app's view is covered by the keyboard. On a phone this is 0, because the view gets smaller. */
export const onKeyboardOverlap = (run: (covered: number) => void) => height.on((covered) => run(native ? 0 : covered));

/** An iPhone's number pad has no key that closes it. The bar above the keyboard has one, but the plug-in hides that bar. */
export async function showKeyboardBar() {
  if (!native || phoneSystem() !== 'ios') return;
  const { Keyboard } = await import('@capacitor/keyboard');
  await Keyboard.setAccessoryBarVisible({ isVisible: true });
}

export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}
