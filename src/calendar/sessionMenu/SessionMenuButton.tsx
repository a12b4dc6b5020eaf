/*
 * Shows the three-dot button of a session menu together with the date pickers that its options
 * open. A press launches the action sheet; an option then opens its picker, which has been
 * rendered beside the button all along.
 */
import type { ComponentProps } from 'react';
import { ThreeDotMenuButton } from '@/common/kit/buttons/ThreeDotMenuButton';
import { DatePickerModal } from '@/common/kit/fields/DatePickerModal';
import type { useDayPicker } from '@/common/kit/fields/useDayPicker';
import { launchActionSheet, type MenuOption } from '@/common/kit/windows/launchActionSheet';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';

type SessionMenuButtonProps = {
  /**
   * Read out as part of the button's label, whereas sheetTitle heads the action sheet.
   */
  sessionTitle?: string;
  sheetTitle?: string;
  options: MenuOption[];
  /** What the options open. */
  pickers: ReturnType<typeof useDayPicker>[];
  /** What was chosen is being carried out. */
  isBusy: boolean;
  overrideStyle?: ComponentProps<typeof ThreeDotMenuButton>['overrideStyle'];
};

export function SessionMenuButton({
  sessionTitle,
  sheetTitle,
  options,
  pickers,
  isBusy,
  overrideStyle,
}: SessionMenuButtonProps) {
  // Without a connection a press shows the offline alert instead of the sheet, so no option can be
  // chosen at all.
  const { online, showOfflineAlert } = useOfflineAlertMode();
  return (
    <>
      <ThreeDotMenuButton
        aria-label={sessionTitle ? `Menu of ${sessionTitle}` : undefined}
        onPress={() => (online ? launchActionSheet(sheetTitle, options) : showOfflineAlert())}
        isBusy={isBusy}
        overrideStyle={overrideStyle}
      />
      {pickers.map(({ props }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change their places
        <DatePickerModal key={index} {...props} />
      ))}
    </>
  );
}
