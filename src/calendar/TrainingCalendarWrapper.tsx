/*
 * Chooses the calendar by the coach context in the store: a team, an athlete, or in all other
 * cases the user's own. A change of context swaps the view inside the same full screen.
 */
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { useAppSelector } from '@/core/hooks';
import { CONTEXT_TYPES } from '@/training/coachContext';
import { AthleteCalendarView } from './AthleteCalendarView';
import { TeamCalendarView } from './TeamCalendarView';
import { UserCalendarView } from './UserCalendarView';

/** The calendar: the user's own, or the one that a coach has switched to. */
export function TrainingCalendarWrapper() {
  const context = useAppSelector((state) => state.coachContext.context);
  // May be handed on while undefined, as the user's view takes its team as optional.
  const personalTeam = useAppSelector((state) => state.user.personalTeam);
  return (
    <FullScreenView>
      {context.type === CONTEXT_TYPES.TEAM ? (
        <TeamCalendarView team={context.team} />
      ) : context.type === CONTEXT_TYPES.ATHLETE ? (
        <AthleteCalendarView athlete={context.athlete} />
      ) : (
        <UserCalendarView team={personalTeam} />
      )}
    </FullScreenView>
  );
}
