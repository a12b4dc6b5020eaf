import type { AppDispatch } from '@/app/store';
import { showTeam } from '@/calendar/showTeam';
import { FEEDBACK_TYPES, reportFailure, setFeedback } from '@/core/feedback';
import {
  type CalendarInstanceEntry,
  placeProgramOnCalendar,
  removeProgramInstance,
  type SubscriptionEntry,
  showPlacement,
} from '@/teams/api';
import { followMemberships } from '@/teams/followMemberships';

/** Puts a program on the own calendar, or moves it there. */
export const placeProgram =
  (teamId: number, startDate: string, placement?: CalendarInstanceEntry) => async (dispatch: AppDispatch) => {
    const answer = await placeProgramOnCalendar(teamId, startDate, placement?.id);
    if (answer.data) {
      dispatch(showTeam(teamId));
      showPlacement(teamId, placement?.id ?? answer.data.id, answer.data);
      const earlier = placement?.start_date ?? startDate;
      dispatch(followMemberships({ teamId, from: earlier < startDate ? earlier : startDate }));
    }
    // The program was taken off the calendar, or left, on another device: what is shown here is out of date.
    if (answer.error?.reason === 'gone') dispatch(followMemberships({ teamId }));
    return answer;
  };

/** Does the same and shows notices of its progress. Answers the saved placement, or nothing after a failure. */
export const saveProgramPlacement =
  ({ id: teamId }: SubscriptionEntry, startDate: string, placement?: CalendarInstanceEntry) =>
  async (dispatch: AppDispatch) => {
    dispatch(setFeedback('', 'Adding Program to Calendar', FEEDBACK_TYPES.INFO));
    const { data, error } = await dispatch(placeProgram(teamId, startDate, placement));
    if (error) dispatch(reportFailure(placement ? 'Program Not Moved' : 'Program Not Added', error));
    else dispatch(setFeedback('', 'Program Added', FEEDBACK_TYPES.SUCCESS));
    return data;
  };

export const removeProgramPlacement =
  ({ id: teamId }: SubscriptionEntry, { id, start_date }: CalendarInstanceEntry) =>
  async (dispatch: AppDispatch) => {
    dispatch(setFeedback('', 'Deleting program from calendar.', FEEDBACK_TYPES.INFO));
    const { error } = await removeProgramInstance(id);
    if (error) {
      dispatch(reportFailure('Program Not Deleted', error));
      return;
    }
    dispatch(setFeedback('', 'Program Deleted', FEEDBACK_TYPES.SUCCESS));
    await dispatch(followMemberships({ teamId, from: start_date ?? undefined }));
  };
