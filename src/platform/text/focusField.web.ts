type Field = React.RefObject<{ focus: () => void } | null>;

/** Gives a field the focus after a choice in a menu, which first gives it back to its button. */
export const focusField = (field: Field) => {
  setTimeout(() => field.current?.focus());
};
