import { IconButton } from '@/common/kit/buttons/IconButton';
import { calendarDayStyles } from './calendarDayStyles';

/** Lies over the corner of a list, to add to it. */
export function PlusButton({
  label,
  onPress,
  isBusy,
}: {
  label: string;
  onPress: () => void;
  isBusy?: boolean;
}) {
  return (
    <IconButton
      iconKey="plus"
      isBusy={isBusy}
      aria-label={label}
      onPress={onPress}
      overrideButtonStyle={calendarDayStyles.addButton}
      overrideIconStyle={calendarDayStyles.addIcon}
    />
  );
}
