/** Takes a screen reader, in the browser the keyboard too, to a control or a title that is drawn. */
export function moveFocus({ current }: React.RefObject<unknown>) {
  const element = current as HTMLElement | null;
  if (element && element.tabIndex < 0 && !element.hasAttribute('tabindex')) {
    element.tabIndex = -1;
    // A title can only be read. The frame that shows which control has the focus would look like a fault around it.
    element.style.outline = 'none';
  }
  element?.focus({ preventScroll: true });
}
