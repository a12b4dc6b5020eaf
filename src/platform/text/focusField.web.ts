type Field = React.RefObject<{ focus: () => void } | null>;

/** Gives a field the focus after a choice in a menu, which first gives it back to its button. */
export const focusField = (field: Field) => {
  setTimeout(() => field.current?.focus());
};

/**
 * For a control that leads to a field: whoever has pressed it by key goes on there. After a tap the field waits for
 * another one, or a phone's keyboard would cover what is being read.
 */
export function focusFieldByKey(field: Field) {
  if (document.activeElement?.matches(':focus-visible')) focusField(field);
}
