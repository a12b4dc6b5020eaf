import { onceUncovered } from './windowsAbove';

type Field = React.RefObject<{ focus: () => void } | null>;

/**
 * Gives a field the focus after a choice in a menu, a dialog or a sheet. It gets no keyboard while another window is
 * still in front of its own, so this waits until that one is gone.
 */
export const focusField = (field: Field) => onceUncovered(() => field.current?.focus());
