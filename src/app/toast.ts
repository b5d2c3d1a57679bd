import { shallowRef } from 'vue';

interface ToastOptions {
  /** "success", "warning" and "loading" have a picture; any other word shows the text alone. */
  icon?: string;
  title?: string;
  duration?: number;
  /** While the toast is shown, taps don't reach the page. */
  mask?: boolean;
}

interface Toast {
  title: string;
  image?: string;
  mask: boolean;
}

const images = ['success', 'warning', 'loading'];

export const toast = shallowRef<Toast>();
let timer: ReturnType<typeof setTimeout> | undefined;

export function $toast(title: string, options: ToastOptions = {}) {
  const { icon = '', duration = 2000, mask = false } = options;
  toast.value = {
    title: options.title ?? title,
    image: images.includes(icon) ? `/static/default/default-toast-${icon}.png` : undefined,
    mask,
  };
  clearTimeout(timer);
  timer = setTimeout(() => (toast.value = undefined), duration);
}
