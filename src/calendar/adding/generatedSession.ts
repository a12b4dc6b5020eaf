import type { AppDispatch, RootState } from '@/app/store';
import { createPersonalProgramWorkout } from '@/calendar/api';
import { reportFailure } from '@/core/feedback';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { getDay, getProgramWorkout } from '@/training/loading';
import { ACTIONS } from '@/training/training';
import type { TrainingSession } from '@/training/trainingTransform';

type GetState = () => RootState;

/** An empty session under a temporary id, until the server has made the real one. */
const generateSession = (
  teamId: number,
  teamLogo: string,
  title: string,
  date: string,
  useMetric: boolean,
): TrainingSession => ({
  id: Date.now(),
  saved: false,
  isLocalToDevice: true,
  completed: false,
  title,
  dateString: date,
  prescribedDateString: date,
  teamId,
  teamLogo,
  teamOrgId: null,
  isPersonalCalendar: true,
  useMetric,
  workoutId: 0,
  programWorkoutId: 0,
  blocks: [],
  teamName: '',
  coachLogo: '',
  programTitle: '',
  instruction: '',
  isComplianceMode: false,
  rpe: null,
  completionDuration: null,
  startedAt: null,
  endedAt: null,
  notes: null,
  publicNotes: false,
  preWorkoutSurvey: null,
  feedItem: null,
  comments: null,
  lastUserComments: null,
  streamId: null,
});

/** Shows a new session on the user's own day at once, then has the server make it. */
export const createGeneratedSession =
  (teamId: number, title: string, date: string) => async (dispatch: AppDispatch, getState: GetState) => {
    const { user } = getState();
    const session = generateSession(teamId, user.profileThumb ?? '', title, date, user.use_metric === true);
    dispatch({
      type: ACTIONS.SESSIONS_LOADED,
      sessionsById: { [session.id]: session },
      sessionsByDate: {},
      blocks: {},
      exercises: {},
      ignoreDateLookup: true,
    });
    dispatch({ type: ACTIONS.APPEND_SESSION, date, session });
    await dispatch(associateProgramWorkoutWithGeneratedSession(session.id, date, teamId));
  };

const associateProgramWorkoutWithGeneratedSession =
  (temporarySessionId: number, date: string, teamId: number) => async (dispatch: AppDispatch) => {
    const { data, error } = await createPersonalProgramWorkout(date);
    if (error) {
      dispatch({ type: ACTIONS.REMOVE_LOCAL_SESSION, id: temporarySessionId });
      dispatch(reportFailure('Session Not Created', error));
      return;
    }
    const id = data.savedWorkout.id;
    const programWorkoutId = data.programWorkout.id;
    EventTrackingService.track(SEGMENT_EVENTS.AthleteCreatedSession.key, { sessionId: id, date });
    dispatch({
      type: ACTIONS.ASSOCIATE_SESSION_ID_WITH_LOCAL_SESSION_ID,
      temporarySessionId,
      id,
      date,
      programWorkoutId,
    });
    // Until the server's copy is there, the card says that the session is being made. If it does not load alone, it may come
    // with its day.
    if (await dispatch(getProgramWorkout(teamId, programWorkoutId))) await dispatch(getDay(date));
  };
