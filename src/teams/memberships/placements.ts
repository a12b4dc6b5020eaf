import type { AppDispatch } from '@/app/store';
import { FEEDBACK_TYPES, reportFailure, setFeedback } from '@/core/feedback';
import {
  type CalendarInstanceEntry,
  placeProgramOnCalendar,
  removeProgramInstance,
  type SubscriptionEntry,
  showPlacement,
} from '@/teams/api';
import { followMemberships } from '@/teams/followMemberships';

/** Puts a program on the own calendar, or moves it there; answers how it stands there, if so. */
export const saveProgramPlacement =
  ({ id: teamId }: SubscriptionEntry, startDate: string, placement?: CalendarInstanceEntry) =>
  async (dispatch: AppDispatch) => {
    dispatch(setFeedback('', 'Adding Program to Calendar', FEEDBACK_TYPES.INFO));
    const { data, error } = await placeProgramOnCalendar(teamId, startDate, placement?.id);
    if (error) {
      dispatch(reportFailure(placement ? 'Program Not Moved' : 'Program Not Added', error));
      return undefined;
    }
    showPlacement(teamId, placement?.id ?? data.id, data);
    dispatch(setFeedback('', 'Program Added', FEEDBACK_TYPES.SUCCESS));
    const earlier = placement?.start_date ?? startDate;
    dispatch(followMemberships({ teamId, from: earlier < startDate ? earlier : startDate }));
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
