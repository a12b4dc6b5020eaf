import type { AppDispatch, RootState } from '@/app/store';
import { reloadDayOfArrival } from '@/calendar/day/reloadDays';
import { getPrescription } from '@/common/prescription';
import { FEEDBACK_TYPES, reportFailure, setFeedback } from '@/core/feedback';
import { type Failure, isFinal } from '@/core/server/ask';
import {
  copyAndPasteProgramWorkout,
  getHasBeenLogged,
  publishProgramWorkout,
  unPublishProgramWorkout,
} from '@/planning/api';
import { getTeamCalendarForDay } from '@/planning/loading';
import { ACTIONS, type ProgramWorkoutRecord, type TemplateState } from '@/planning/template';
import { changeUnderWay, sendBeforeCopy } from '@/planning/writing/changeBlocks';
import { reloadWorkout, sendPlans } from '@/planning/writing/sendPlans';
import { animateNextLayout } from '@/platform/scrolling/animateNextLayout';
import { say } from '@/platform/text/say';
import { showAlert } from '@/platform/windows/dialog';
import { type OpenCalendar, selectOpenCalendar } from '@/training/openCalendar';
import { reloadIfGone, selectDaysOfPlan } from './programWorkoutChanges';

// Each of them answers whether it was done. They show the new state only when the server has it: by it the coach
// knows what the athletes see.

type GetState = () => RootState;

const giveUp =
  (title: string, failure: Failure, ...plan: [programWorkoutId: number, calendar: OpenCalendar]) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    dispatch(reportFailure(title, failure));
    // It may have been done all the same: that shows as soon as the server answers.
    const { [plan[0]]: planned } = getState().template.programWorkoutLookup;
    // Nothing is stored any more once the coach is signed out.
    if (planned && !isFinal(failure)) dispatch(reloadWorkout(planned.workout));
    await dispatch(reloadIfGone(failure, ...plan));
    return false;
  };

const setPublished =
  (programWorkoutId: number, published: boolean, calendar: OpenCalendar) =>
  async (dispatch: AppDispatch, getState: GetState) => {
    animateNextLayout();
    dispatch({ type: ACTIONS.UPDATE_PROGRAM_WORKOUT_PUBLISHED, programWorkoutId, published });
    say(published ? 'The session is published' : 'The session is not published any more');
    // An athlete may have moved it.
    for (const day of selectDaysOfPlan(getState(), programWorkoutId, calendar)) {
      await dispatch(reloadDayOfArrival(day, calendar));
    }
    return true;
  };

/** All that a coach reads of a session: its day, and what it asks for. */
function readPlan(
  { programWorkoutLookup, workoutLookup, workoutSetLookup, workoutSetExerciseLookup }: TemplateState,
  programWorkoutId: number,
) {
  const { date, workout } = programWorkoutLookup[programWorkoutId];
  const { title, instruction, workoutSets } = workoutLookup[workout];
  const blocks = workoutSets.map((blockId) => workoutSetLookup[blockId]);
  return JSON.stringify([
    date,
    title,
    instruction,
    ...blocks.map((block) => [
      block.id,
      block.title,
      block.instruction,
      block.leaderboardType,
      ...block.workoutSetExercises
        .map((exerciseId) => workoutSetExerciseLookup[exerciseId])
        .map((exercise) => [exercise.id, exercise.instruction, getPrescription(exercise)]),
    ]),
  ]);
}

/** Gives the athletes what the coach sees. What has changed elsewhere shows first, and only the next tap publishes. */
export const publishSession =
  (programWorkoutId: number) => async (dispatch: AppDispatch, getState: GetState) => {
    const calendar = selectOpenCalendar(getState());
    const { workout } = getState().template.programWorkoutLookup[programWorkoutId];
    const read = () => readPlan(getState().template, programWorkoutId);
    const notPublished = (failure: Failure) =>
      dispatch(giveUp('Session Not Published', failure, programWorkoutId, calendar));

    // Blocks that are being joined are published joined. If that fails, the coach is told of it and looks again.
    if ((await changeUnderWay(workout)) === false) return false;
    const sending = dispatch(sendPlans());
    const seen = read();
    const failure = (await sending) ?? (await dispatch(reloadWorkout(workout)));
    if (failure) return notPublished(failure);
    const { programWorkoutDateLookup, programWorkoutLookup } = getState().template;
    const { teamId, date, published } = programWorkoutLookup[programWorkoutId];
    const isThere = programWorkoutDateLookup[teamId]?.[date]?.some(({ id }) => id === programWorkoutId);
    if (!isThere) return notPublished({ reason: 'gone' });
    if (read() !== seen) {
      dispatch(
        setFeedback(
          'Session Has Changed',
          published
            ? 'Somebody else has published it meanwhile. Look through it as it stands now.'
            : 'It is not published yet. Look through it as it stands now, then publish it.',
          FEEDBACK_TYPES.INFO,
        ),
      );
      return false;
    }
    const { error } = await publishProgramWorkout(programWorkoutId);
    if (error) return notPublished(error);
    return dispatch(setPublished(programWorkoutId, true, calendar));
  };

const pasteUnpublishedCopy =
  ({ id, teamId, date }: ProgramWorkoutRecord, calendar: OpenCalendar) =>
  async (dispatch: AppDispatch) => {
    const error =
      (await dispatch(sendBeforeCopy())) ?? (await copyAndPasteProgramWorkout(id, teamId, date)).error;
    if (error) {
      await dispatch(giveUp('Session Not Copied', error, id, calendar));
      return;
    }
    // The coach is told where the copy is: in the editor the published session stays in view.
    const message = 'The copy stands on the same day. Athletes see it once you publish it.';
    dispatch(setFeedback('', message, FEEDBACK_TYPES.SUCCESS));
    dispatch(getTeamCalendarForDay(teamId, date));
  };

/** Takes a session back from the athletes, unless one of them has trained by it. */
export const unpublishSession =
  (programWorkoutId: number) => async (dispatch: AppDispatch, getState: GetState) => {
    const calendar = selectOpenCalendar(getState());
    const { [programWorkoutId]: programWorkout } = getState().template.programWorkoutLookup;
    const { data, error: notAsked } = await getHasBeenLogged(programWorkoutId);
    if (data?.hasBeenLogged) {
      showAlert(
        'Can’t Unpublish Session',
        'Athletes have already logged data for this session. Would you like to copy and paste a new unpublished session?',
        [
          {
            text: 'Yes, Copy and Paste Session',
            onPress: () => dispatch(pasteUnpublishedCopy(programWorkout, calendar)),
          },
          { text: 'Cancel', style: 'cancel' },
        ],
      );
      return false;
    }
    const error = notAsked ?? (await unPublishProgramWorkout(programWorkoutId)).error;
    if (error) return dispatch(giveUp('Session Still Published', error, programWorkoutId, calendar));
    return dispatch(setPublished(programWorkoutId, false, calendar));
  };
