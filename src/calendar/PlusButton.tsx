import { IconButton } from '@/common/IconButton';
import { calendarDayStyles } from './calendarDayStyles';

/** Lies over the corner of a list, to add to it. */
export function PlusButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <IconButton
      iconKey="plus"
      aria-label={label}
      onPress={onPress}
      overrideButtonStyle={calendarDayStyles.addButton}
      overrideIconStyle={calendarDayStyles.addIcon}
    />
  );
}
