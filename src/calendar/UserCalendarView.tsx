/*
 * Puts together the user's own calendar: header, weeks and the modal for a new program, all inside
 * the provider for collapsible header cards. The registration element draws nothing here, but
 * mounts its effect along with this view. The filter button opens the `Filter` route.
 */
import { useNavigation } from '@react-navigation/native';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { useIsCoach } from '@/core/useIsCoach';
import { TouchArea } from '@/platform/TouchArea';
import { NewProgramModal } from './adding/NewProgramModal';
import { CalendarHeader } from './header/CalendarHeader';
import { CalendarSwitcherButton } from './header/CalendarSwitcherButton';
import { CalendarTodayButton } from './header/CalendarTodayButton';
import { NotificationsButton } from './header/NotificationsButton';
import { CollapsibleHeaderCardProvider } from './headerCards/CollapsibleHeaderCardProvider';
import { CalendarMonthSelector } from './monthPicker/CalendarMonthSelector';
import { PushNotificationRegistration } from './PushNotificationRegistration';
import type { CalendarNavigation } from './routes';
import { CalendarWeekView } from './weeks/CalendarWeekView';

/**
 * The team may be missing: its logo and id are read with `?.`, so the header and the weeks are
 * still drawn, with undefined in their place.
 */
type UserCalendarViewProps = { team?: { id: number; logo?: string | null } };

/** The user's own training. */
export function UserCalendarView({ team }: UserCalendarViewProps) {
  const navigation = useNavigation<CalendarNavigation>();
  // Decides about the switcher button alone; the filter button is there for everybody.
  const isCoach = useIsCoach();
  return (
    <CollapsibleHeaderCardProvider>
      <PushNotificationRegistration />
      <CalendarHeader
        left={
          <>
            {isCoach && <CalendarSwitcherButton icon={team?.logo} rounded />}
            <TouchArea aria-label="Filter teams" onPress={() => navigation.navigate('Filter')}>
              <Icon name="filter-variant" size={28} color={COLORS.FOREGROUND} />
            </TouchArea>
          </>
        }
        right={
          <>
            <CalendarTodayButton />
            <NotificationsButton />
          </>
        }
      >
        <CalendarMonthSelector />
      </CalendarHeader>
      <CalendarWeekView currentUser teamId={team?.id} />
      <NewProgramModal />
    </CollapsibleHeaderCardProvider>
  );
}
