import { useNavigation } from '@react-navigation/native';
import type { CalendarNavigation } from '@/calendar/routes';
import { Library } from '@/common/kit/art/Library';
import { FloatingActionButton } from './FloatingActionButton';
import { FloatingActionButtonItem } from './FloatingActionButtonItem';
import { trackFabMenuItemSelected } from './useAthleteCalendarDayMenu';

type CalendarFloatingActionButtonProps = {
  createSessionCallback: () => void;
  trackFabClosed: () => void;
  isPlanning: boolean;
};

/** What can be put on a day. */
export function CalendarFloatingActionButton({
  createSessionCallback,
  trackFabClosed,
  isPlanning,
}: CalendarFloatingActionButtonProps) {
  return (
    <FloatingActionButton label="Add to this day" isBusy={isPlanning} onClose={trackFabClosed}>
      <Items createSessionCallback={createSessionCallback} />
    </FloatingActionButton>
  );
}

/** A component of its own: every day has the button, and few of the menus are ever opened. */
function Items({ createSessionCallback }: { createSessionCallback: () => void }) {
  const navigation = useNavigation<CalendarNavigation>();

  function openLibrary() {
    navigation.navigate('Library', { screen: 'Library', params: { isInCalendarFabContext: true } });
    trackFabMenuItemSelected(FROM_LIBRARY);
  }

  return (
    <>
      <FloatingActionButtonItem text="Create Session" icon="plus-box" onPress={createSessionCallback} />
      <FloatingActionButtonItem text={FROM_LIBRARY} icon={<Library size={30} />} onPress={openLibrary} />
    </>
  );
}

const FROM_LIBRARY = 'Add From Library';
