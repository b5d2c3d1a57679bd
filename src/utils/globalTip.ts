import './globalTip.css';

/** In ms: two taps closer than this close the tip. */
const doubleTap = 200;

/** A line at the top of the screen that explains a permission while the system asks for it. */
export function GlobalTip({ content }: { content: string }) {
  const layer = document.createElement('div');
  const text = document.createElement('p');
  layer.id = 'tipModal';
  layer.className = 'global-tip';
  text.textContent = content;
  layer.append(text);

  function hide() {
    layer.classList.add('leaving');
    setTimeout(() => layer.remove(), 300);
  }

  let lastTap = 0;
  layer.addEventListener('click', () => {
    if (Date.now() - lastTap < doubleTap) hide();
    lastTap = Date.now();
  });

  return {
    show: () => (document.querySelector('#app') ?? document.body).append(layer),
    hide,
  };
}
