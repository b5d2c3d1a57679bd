/*
 * Checks which addresses the web view opens, and whose messages it passes on.
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import WebView from './index.vue';

// Other schemes, an address without a scheme and one without a host all give the notice instead of
// an iframe.
test.each(['javascript:alert(1)', 'data:text/html,<script>', 'file:///etc/hosts', '//example.com', 'https://'])(
  '%s does not open',
  (src) => {
    const view = mount(WebView, { props: { src } });
    expect(view.find('iframe').exists()).toBe(false);
    expect(view.text()).toBe('无法打开该链接');
  },
);

test('only what the page itself posts is a message', () => {
  const view = mount(WebView, { props: { src: 'https://example.com/' } });
  const own = {};
  // Messages are matched by the identity of their source, so a plain object can stand for the
  // iframe's window.
  Object.defineProperty(view.find('iframe').element, 'contentWindow', { value: own });
  const post = (source: unknown, data: string) =>
    window.dispatchEvent(new MessageEvent('message', { data, source: source as Window, origin: 'https://example.com' }));
  post(window, 'foreign');
  post(null, 'nobody');
  post(own, 'own');
  expect(view.emitted('message')).toEqual([['own', 'https://example.com']]);
});
