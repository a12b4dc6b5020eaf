import { useNavigation } from '@react-navigation/native';
import type { AppDispatch } from '@/app/store';
import { showTeam } from '@/calendar/showTeam';
import { useGoToDate } from '@/calendar/weeks/useGoToDate';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { getTeamForAthlete } from '@/teams/api';
import { setAthleteContext, unsetContext } from '@/training/coachContext';
import type { TrainingSession } from '@/training/trainingTransform';

type Shown = Pick<TrainingSession, 'athleteId' | 'teamId' | 'dateString'>;

/** Opens the calendar on which a session stands, if it is still wanted by then; answers whether it is open. */
const openCalendarOf =
  ({ athleteId, teamId }: Shown, isStillWanted: () => boolean) =>
  async (dispatch: AppDispatch) => {
    if (athleteId) {
      const { data: team, error } = await getTeamForAthlete(athleteId);
      if (!isStillWanted()) return false;
      if (error) dispatch(reportFailure('Calendar Not Opened', error));
      else dispatch(setAthleteContext(athleteId, team.id));
      return !error;
    }
    dispatch(unsetContext());
    dispatch(showTeam(teamId));
    return true;
  };

/** Shows a session on the calendar that it belongs to: the user's own, or that of an athlete whom they coach. */
export function useCalendarNavigation() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const goToDate = useGoToDate();
  return async (session: Shown) => {
    // Whoever has gone elsewhere meanwhile stays there.
    if (await dispatch(openCalendarOf(session, navigation.isFocused))) goToDate(session.dateString);
  };
}
