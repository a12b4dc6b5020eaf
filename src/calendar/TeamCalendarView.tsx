/*
 * Lays out the calendar of one team or invite: a header with the switcher, month, today and
 * notification buttons, and below it the weeks of that team's id.
 */
import type { InviteEntry, TeamEntry } from '@/training/api';
import { CalendarHeader } from './header/CalendarHeader';
import { CalendarSwitcherButton } from './header/CalendarSwitcherButton';
import { CalendarTodayButton } from './header/CalendarTodayButton';
import { NotificationsButton } from './header/NotificationsButton';
import { CalendarMonthSelector } from './monthPicker/CalendarMonthSelector';
import { CalendarWeekView } from './weeks/CalendarWeekView';

/** What is planned for a team, or for somebody invited. */
export function TeamCalendarView({ team }: { team: TeamEntry | InviteEntry }) {
  // The `title` key tells the two kinds apart. An entry without it shows its email as title and
  // its profile picture as logo.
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
