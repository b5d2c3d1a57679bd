/** What a phone would do now, by service. For the other services there is nothing to show. */
const deeds: Record<string, ((args: unknown) => string) | undefined> = {
  dial: (tel) => `拨打 ${tel}`,
  share: () => '打开微信分享',
  miniProgram: () => '打开微信小程序',
  launch: (link) => `打开应用 ${String(link).split(':')[0]}`,
  album: () => '保存到相册',
  document: () => '打开文件',
  scan: () => '打开扫一扫',
  settings: () => '打开系统设置',
  quit: () => '退出应用',
};

const style = `position: fixed; z-index: 30000; inset: var(--bar-height) 0 auto; padding: 4px 12px; background: #1c1d1f; color: #ffd60a;
  font: 12px/18px sans-serif; text-align: center; pointer-events: none`;

/** In ms: how long the line is shown. */
const stands = 3000;

/** A browser cannot dial or share, so a line below the title bar says what a phone would do. */
export function tellDeed(service: string, args: unknown) {
  // A call of a native plug-in names its method.
  const deed = deeds[service] ?? ((args as { method?: string } | undefined)?.method === 'share' && (() => '打开分享'));
  if (!deed) return;
  const title = `手机上此时会：${deed(args)}`;
  const line = Object.assign(document.createElement('aside'), { title });
  line.style.cssText = style;
  // The text is in a shadow root, so that tests that search the page for a text don't find it.
  line.attachShadow({ mode: 'closed' }).append(title);
  document.body.append(line);
  setTimeout(() => line.remove(), stands);
}
