import type { AppDispatch, RootState } from '@/app/store';
import { addProgramToCalendar } from '@/calendar/api';
import type { Failure } from '@/core/server/ask';
import { addWorkoutToTeam } from '@/library/api';
import { copyAndPasteProgramWorkout } from '@/planning/api';
import { sendBeforeCopy } from '@/planning/writing/changeBlocks';
import { showPlacedProgram } from './showPlacedProgram';

/** What can be put on calendars, by its ids. */
export type Addition =
  /** `calendarId` is the calendar on which the program itself stands. */
  | { kind: 'program'; calendarId: number }
  /** A template or a featured session. */
  | { kind: 'template'; workoutId: number }
  /** A copy of a session. `calendarId` is that of the session, which gets the copy if no other is chosen. */
  | { kind: 'copy'; programWorkoutId: number; calendarId: number };

/** Puts it on a calendar, by default the user's own; answers why it is not there, if so. */
export const addToCalendar =
  (addition: Addition, date: string, chosenId?: number) =>
  async (dispatch: AppDispatch, getState: () => RootState): Promise<Failure | undefined> => {
    const notSent = addition.kind === 'program' ? undefined : await dispatch(sendBeforeCopy());
    if (notSent) return notSent;
    if (addition.kind === 'copy') {
      const { programWorkoutId, calendarId } = addition;
      const toId = chosenId ?? calendarId;
      // Published at once on the session's own calendar only. Elsewhere, as with templates, athletes see it once the coach
      // publishes it.
      return (await copyAndPasteProgramWorkout(programWorkoutId, toId, date, toId === calendarId)).error;
    }
    const ownId = getState().user.personalTeam?.id;
    const calendarId = chosenId ?? ownId;
    // The own calendar is known from the user's account: without it that has not loaded yet.
    if (!calendarId) return { reason: 'offline' };
    if (addition.kind === 'template') {
      return (await addWorkoutToTeam(addition.workoutId, calendarId, date)).error;
    }
    const { error } = await addProgramToCalendar(addition.calendarId, calendarId, date);
    if (!error && calendarId === ownId) dispatch(showPlacedProgram(addition.calendarId));
    return error;
  };
