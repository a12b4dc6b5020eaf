import { waitForWindows } from '@/platform/windows/windowOrder';

type Field = React.RefObject<{ focus: () => void } | null>;

let latest: Field | undefined;

/**
 * Gives a field the focus after a choice in a menu, a dialog or a sheet. It gets no keyboard while another window is
 * still in front of its own, so this waits until that one is gone. Of several, the last one asked for gets it.
 */
export function focusField(field: Field) {
  latest = field;
  waitForWindows(() => {
    latest?.current?.focus();
    latest = undefined;
  });
}

/** For a control that leads to a field, when it was pressed by key. Phones press by finger. */
export const focusFieldByKey = (_field: Field) => {};
