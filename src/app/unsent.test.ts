/*
 * Checks that records set aside by getUnsent and put back by takeInUnsent merge with what was
 * entered in the meantime instead of overwriting it. Each case has an earlier and a later action
 * and plays them in two ways. In one, the later action goes into a freshly loaded state, which
 * then takes in what the earlier one left unsent. In the other, a single state gets both in turn.
 * The session, block and exercise lookups of the two ways have to match.
 */
import * as serverClock from '@/core/server/serverClock';
import { find } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS, type TrainingAction, training } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { getUnsent, takeInUnsent } from './unsent';

const DAY = '2026-03-05';
const blocks = [{ id: 501, is_test: true, exercises: [{ id: 502 }, { id: 503 }] }];
/**
 * The sessions are passed on under their own name, while the rest of the flattened records is
 * spread into the action as it is.
 */
const { sessions, ...records } = flattenSessions(
  TrainingTransform.deserializeSessions([sessionPayload({ id: 500, date: DAY, blocks })], null),
);
const loaded = training(undefined, {
  type: ACTIONS.SESSIONS_LOADED,
  sessionsById: sessions,
  sessionsByDate: { [DAY]: [500] },
  ...records,
});

const exercise = (changes: object): TrainingAction => ({
  type: ACTIONS.SAVE_EXERCISE_DATA,
  exercise: { id: 502, ...changes },
});
const block = (changes: object): TrainingAction => ({
  type: ACTIONS.SAVE_LEADERBOARD_DATA,
  block: { id: 501, ...changes },
});
const session = (changes: object): TrainingAction => ({
  type: ACTIONS.SAVE_SESSION_DATA,
  session: { id: 500, ...changes },
});
const move = (newDate: string): TrainingAction => ({
  type: ACTIONS.RESCHEDULE_SESSION,
  session: { id: 500 },
  newDate,
});

test.each<[string, TrainingAction, TrainingAction]>([
  ['a set, and another one', exercise({ param_1_made: 1 }), exercise({ param_2_made: 1 })],
  ['a set, and the same anew', exercise({ param_1_data_1: 4 }), exercise({ param_1_data_1: 6 })],
  [
    'a score in kilograms, and notes',
    block({ leaderboardValue: 90, isMetric: true }),
    block({ notes: 'Hot' }),
  ],
  ['a start, and how it felt', session({ startedAt: 1000 }), session({ rpe: 7 })],
  ['another day and name, and notes', move('2026-03-06'), session({ notes: 'Late' })],
  ['another day, and one more', move('2026-03-06'), move('2026-03-07')],
  ['a name, and another day', session({ title: 'Lower' }), move('2026-03-07')],
])('what was set aside stands beside what was entered since: %s', (_case, before, since) => {
  const now = jest.spyOn(serverClock, 'serverNow');
  const enter = (state: typeof loaded, action: TrainingAction) => {
    // The time hangs on which action it is, not on when it is played: the earlier one happens at
    // 1000 and the later at 2000, even where the later is entered first and the earlier arrives
    // through the unsent records.
    now.mockReturnValue(action === before ? 1000 : 2000);
    return training(state, action);
  };
  const unsent = getUnsent({
    training: enter(loaded, before),
    unsavedPlans: {},
    outbox: {},
    halfWritten: {},
  });
  if (!unsent) throw new Error('All of it counts as sent');
  // The empty plans, outbox and texts are still objects, so takeInUnsent makes actions for them
  // too and the training reducer gets the whole list, hence the cast.
  const together = (takeInUnsent(unsent) as TrainingAction[]).reduce(training, enter(loaded, since));
  const { sessionLookup, blockLookup, exerciseLookup } = enter(enter(loaded, before), since);
  expect(together).toMatchObject({ sessionLookup, blockLookup, exerciseLookup });
  // A day may be left with an empty list after a move, so days without sessions are passed over
  // before the session's own date is compared with the day that lists it.
  const [day] = Object.keys(together.dateLookup).filter((date) => together.dateLookup[date].length > 0);
  expect(find(together.sessionLookup, 500)?.dateString).toBe(day);
});
