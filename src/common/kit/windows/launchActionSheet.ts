/*
 * Turns named actions into a request for an action sheet, and runs the action that belongs to the
 * chosen index.
 */
import { ActionSheetStyles } from '@/common/kit/look/layout';
import { showActionSheet } from '@/platform/windows/actionSheet';

/**
 * `name` becomes the key of its row, so names must differ from each other and from "Cancel".
 */
export type MenuOption = { name: string; action: () => void; isDestructive?: boolean };

/** Offers the options, and "Cancel" below them. */
export function launchActionSheet(title: string | undefined, options: MenuOption[]) {
  // Just the first destructive option is marked, as the sheet takes a single index.
  const destructiveIndex = options.findIndex(({ isDestructive }) => isDestructive);
  // With two options "Cancel" has index 2, where `options` holds nothing, so choosing it runs no
  // action.
  showActionSheet(
    {
      title,
      options: [...options.map(({ name }) => name), 'Cancel'],
      cancelButtonIndex: options.length,
      destructiveButtonIndex: destructiveIndex === -1 ? undefined : destructiveIndex,
      showSeparators: true,
      containerStyle: ActionSheetStyles.container,
      titleTextStyle: ActionSheetStyles.titleTextStyle,
      textStyle: ActionSheetStyles.textStyle,
    },
    (index) => options[index]?.action(),
  );
}
