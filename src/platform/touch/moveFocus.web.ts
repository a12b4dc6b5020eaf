/** Takes a screen reader, in the browser the keyboard too, to a control that is drawn. */
export const moveFocus = ({ current }: React.RefObject<unknown>) =>
  (current as HTMLElement | null)?.focus({ preventScroll: true });
