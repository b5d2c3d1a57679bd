import 'vue';

/** Events that a component passes on to its root element or popup without declaring them. It must declare all others. */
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
