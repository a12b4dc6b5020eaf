import type { InviteEntry, TeamEntry } from '@/training/api';
import { CalendarHeader } from './CalendarHeader';
import { CalendarMonthSelector } from './CalendarMonthSelector';
import { CalendarSwitcherButton } from './CalendarSwitcherButton';
import { CalendarTodayButton } from './CalendarTodayButton';
import { CalendarWeekView } from './CalendarWeekView';
import { NotificationsButton } from './NotificationsButton';

/** What is planned for a team, or for somebody invited. */
export function TeamCalendarView({ team }: { team: TeamEntry | InviteEntry }) {
  const { title, logo } = 'title' in team ? team : { title: team.email, logo: team.imageProfile };
  return (
    <>
      <CalendarHeader
        left={<CalendarSwitcherButton icon={logo} />}
        right={
          <>
            <CalendarTodayButton />
            <NotificationsButton />
          </>
        }
      >
        <CalendarMonthSelector subTitle={title} />
      </CalendarHeader>
      <CalendarWeekView teamId={team.id} />
    </>
  );
}
