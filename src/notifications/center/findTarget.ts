/*
 * Works out where a notification leads, without opening anything itself. Chats and the programming
 * reminder are settled from the metadata and the user's state alone. For the rest, the server is
 * asked for the session's current day; some types need no more than that day, while others load it
 * into the training store and look the session up there. Failures come back as values next to the
 * target.
 */
import type { AppDispatch, RootState } from '@/app/store';
import type { Failure } from '@/core/server/ask';
import { getDayForAthlete, getProgramsInRange } from '@/training/loading';
import { entries, find } from '@/training/lookup';
import type { TrainingSession } from '@/training/trainingTransform';
import { fetchNotificationSessionDate, type NotificationItem } from '../api';
import { NOTIFICATION_TYPE_ENUM as TYPE } from '../types';

/** Where a tap on a notification leads. */
export type Target =
  | { kind: 'day'; dateString: string; teamId: number; athleteId?: number }
  | { kind: 'comments'; session: TrainingSession; commentId?: number }
  | { kind: 'board'; session: TrainingSession; blockId: number }
  | { kind: 'conversation'; userId: number; teamId?: number }
  | { kind: 'chat' }
  | { kind: 'needsProgramming' };

/**
 * Either a target or an error, not both. The undefined counterparts let callers destructure both
 * and have TypeScript narrow one by checking the other.
 */
type Found = { target: Target; error?: undefined } | { target?: undefined; error: Failure };

/**
 * Shared by every case in which loading went well but the thing itself is not there.
 */
const gone: Found = { error: { reason: 'gone' } };

/** The day of the session that a notification is about. It may have been moved since: the server knows where it is now. */
async function dayOf({ id, notificationEvent: { metadata } }: NotificationItem, isOfMany: boolean) {
  const { data, error } = await fetchNotificationSessionDate(id);
  if (data) return { day: data.sessionDate };
  // A notification of several sessions that were published at once belongs to none of them, but names the day of the first.
  const { sessionDate, programWorkoutTimestamp } = metadata;
  // Only a batch notification whose session is gone falls back on its metadata. A lost connection,
  // for instance, is reported as such even for a batch, so that a guess does not hide it.
  if (!isOfMany || error.reason !== 'gone') return { error };
  if (sessionDate) return { day: sessionDate };
  if (!programWorkoutTimestamp) return { error };
  // The timestamp is in seconds and Date wants milliseconds. The day is read in UTC: 1772494200 is
  // 23:30 on 2 March 2026 there and gives 2026-03-02.
  return { day: new Date(programWorkoutTimestamp * 1000).toISOString().slice(0, 10) };
}

/** Loads the day, and finds the session there. */
const loadSession =
  (day: string, athleteId: number | undefined, isIt: (session: TrainingSession) => boolean) =>
  async (dispatch: AppDispatch, getState: () => RootState) => {
    // Without an athleteId, or with the user's own, the session counts as the user's own.
    const isOfOther = athleteId !== undefined && athleteId !== getState().user.id;
    const failure = await dispatch(isOfOther ? getDayForAthlete(day, athleteId) : getProgramsInRange([day]));
    // Read after the dispatch, so that what it loaded is included. The user's own sessions carry
    // no athleteId here, hence the comparison with undefined. A failed load does not end the
    // search: a session already in the store is still found.
    const session = entries(getState().training.sessionLookup)
      .map(([, candidate]) => candidate)
      .find((candidate) => candidate.athleteId === (isOfOther ? athleteId : undefined) && isIt(candidate));
    return { session, failure };
  };

/** What the notification is about, as it is now: loaded if need be. */
export const findTarget =
  (notification: NotificationItem) =>
  async (dispatch: AppDispatch, getState: () => RootState): Promise<Found> => {
    const { notificationEventEnum: type, metadata } = notification.notificationEvent;
    const { teamId = 0, athleteId, workoutId, commentId, savedWorkoutId, savedWorkoutSetId } = metadata;

    // These types return before dayOf, so they cost no request.
    switch (type) {
      case TYPE.FEED_COMMENT_ONE_TO_ONE:
      case TYPE.FEED_REPLY_ONE_TO_ONE:
      case TYPE.FEED_LIKE_ONE_TO_ONE: {
        if (metadata.userId) return { target: { kind: 'conversation', userId: metadata.userId, teamId } };
        const { oneToOne = [], teams = [] } = getState().user;
        // Without a userId the chat opens only if teamId is still among the user's one-to-ones or
        // teams; the default of 0 covers metadata without a team.
        return [...oneToOne, ...teams].some(({ id }) => id === teamId) ? { target: { kind: 'chat' } } : gone;
      }
      case TYPE.LOW_PROGRAMMING_THRESHOLD_CROSSED:
        return { target: { kind: 'needsProgramming' } };
    }

    const isOfMany =
      type === TYPE.SESSION_PUBLISHED_BATCH_TEAM || type === TYPE.SESSION_PUBLISHED_BATCH_ONE_TO_ONE;
    const { day, error } = await dayOf(notification, isOfMany);
    if (error) return { error };
    switch (type) {
      case TYPE.SESSION_PUBLISHED_TEAM:
      case TYPE.SESSION_PUBLISHED_ONE_TO_ONE:
      case TYPE.SESSION_PUBLISHED_BATCH_TEAM:
      case TYPE.SESSION_PUBLISHED_BATCH_ONE_TO_ONE:
      case TYPE.COMPLETE_SESSION_REMINDER:
        return { target: { kind: 'day', dateString: day, teamId } };
      case TYPE.SESSION_COMPLETE_ONE_TO_ONE:
        return { target: { kind: 'day', dateString: day, teamId, athleteId } };
      case TYPE.LEADERBOARD_LIKE: {
        const { session, failure } = await dispatch(
          loadSession(day, undefined, ({ id }) => id === savedWorkoutId),
        );
        // The session alone is not enough: the block must be in the store too. If something is
        // missing, a failed load is the better explanation, and gone is left for when loading
        // worked.
        if (!session || !savedWorkoutSetId || !find(getState().training.blockLookup, savedWorkoutSetId)) {
          return failure ? { error: failure } : gone;
        }
        return { target: { kind: 'board', session, blockId: savedWorkoutSetId } };
      }
      // Every other type is taken to concern comments on a session, found by its workoutId. A
      // missing commentId is passed on as undefined.
      default: {
        const { session, failure } = await dispatch(
          loadSession(day, athleteId, (candidate) => candidate.workoutId === workoutId),
        );
        if (!session) return failure ? { error: failure } : gone;
        return { target: { kind: 'comments', session, commentId } };
      }
    }
  };
