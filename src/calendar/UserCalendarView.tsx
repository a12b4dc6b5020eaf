import { useNavigation } from '@react-navigation/native';
import { Icon } from '@/common/Icon';
import { COLORS } from '@/common/theme';
import { useIsCoach } from '@/core/useIsCoach';
import { TouchArea } from '@/platform/TouchArea';
import { CalendarHeader } from './CalendarHeader';
import { CalendarMonthSelector } from './CalendarMonthSelector';
import { CalendarSwitcherButton } from './CalendarSwitcherButton';
import { CalendarTodayButton } from './CalendarTodayButton';
import { CalendarWeekView } from './CalendarWeekView';
import { CollapsibleHeaderCardProvider } from './CollapsibleHeaderCardProvider';
import { NewProgramModal } from './NewProgramModal';
import { NotificationsButton } from './NotificationsButton';
import { PushNotificationRegistration } from './PushNotificationRegistration';
import type { CalendarNavigation } from './routes';

type UserCalendarViewProps = { team?: { id: number; logo?: string | null } };

/** The user's own training. */
export function UserCalendarView({ team }: UserCalendarViewProps) {
  const navigation = useNavigation<CalendarNavigation>();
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
