import 'vue';

/** Events that a component hands through to its root, an element or a popup, without naming them. Any other must be its own. */
declare module 'vue' {
  interface AllowedComponentProps {
    onClick?: unknown;
    onInput?: unknown;
    onKeyup?: unknown;
    onFocus?: unknown;
    onBlur?: unknown;
    onFocusin?: unknown;
    onFocusout?: unknown;
    onOpen?: unknown;
    onClose?: unknown;
  }
}
