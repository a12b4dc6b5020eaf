/*
 * Asks for confirmation before a timer is stopped, and leaves the stopping itself to the callback.
 */
import { ActionSheetStyles } from '@/common/kit/look/layout';
import { showActionSheet } from '@/platform/windows/actionSheet';

export const askToStop = (stop: () => void) =>
  showActionSheet(
    {
      options: ['Stop Timer', 'Cancel'],
      cancelButtonIndex: 1,
      destructiveButtonIndex: 0,
      containerStyle: ActionSheetStyles.container,
      textStyle: ActionSheetStyles.textStyle,
    },
    (index) => {
      // Index 0 is the place of "Stop Timer" in `options`; reordering them means changing this and
      // both button indexes.
      if (index === 0) stop();
    },
  );
