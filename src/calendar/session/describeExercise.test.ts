/*
 * Checks how an exercise is described, by laying small changes over one planned exercise and
 * comparing the result. The base exercise takes the same way from payload through deserializing
 * and flattening as loaded sessions, so its fields are those of real records.
 */
import { PARAM_TYPE_REPS, PARAM_TYPE_WEIGHT, PARAM_TYPE_WEIGHT_PERCENT } from '@/common/parameterTypes';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { type TrainingExercise, TrainingTransform } from '@/training/trainingTransform';
import { describeExercise } from './describeExercise';

/** Three sets of five at 135 pounds, prescribed by a coach and not logged. */
const [planned] = Object.values(
  flattenSessions(
    TrainingTransform.deserializeSessions([
      sessionPayload({ id: 1, blocks: [{ id: 10, exercises: [{ id: 100 }] }] }),
    ]),
  ).exercises,
);

/**
 * One of three planned sets starts the exercise without completing it, which is enough to count as
 * modified on a coach's calendar.
 */
const oneSetMade = { param_1_made: 1 };
/**
 * All three planned sets are made, so only a differing `instanceSetCount` can still make the
 * prescription modified.
 */
const allMade = { param_1_made: 1, param_2_made: 1, param_3_made: 1 };

// Each row holds a name, the changed fields, whether the calendar is the athlete's own, and the
// expected part of the description. Two rows set `instanceSetCount` to 4 against 3 prescribed
// sets: without a made set nothing counts as modified, with all three made it does.
test.each<[string, Partial<TrainingExercise>, boolean, Partial<ReturnType<typeof describeExercise>>]>([
  ['not begun', {}, false, { isStarted: false, isModified: false, prescription: '3 x 5 @ 135 lb' }],
  [
    'logged as prescribed',
    allMade,
    false,
    {
      isStarted: true,
      hasModifiedPrescription: false,
      isModified: false,
      completedPrescription: '3 x 5 @ 135lb',
    },
  ],
  [
    'begun: the prescription stands struck through above what was made',
    oneSetMade,
    false,
    { hasModifiedPrescription: true, isModified: true, completedPrescription: '1 x 5 @ 135lb' },
  ],
  [
    'a set more than prescribed, and none made',
    { instanceSetCount: 4 },
    false,
    { isStarted: false, hasModifiedPrescription: false, isModified: false },
  ],
  [
    'a set more than prescribed',
    { ...allMade, instanceSetCount: 4 },
    false,
    { hasModifiedPrescription: true },
  ],
  [
    'swapped: modified only once something is logged',
    { prescribedExerciseId: 99, prescribedTitle: ' Front Squat ' },
    false,
    { swappedExerciseTitle: 'Front Squat', isModified: false },
  ],
  [
    'an own exercise is its own prescription',
    { param_2_data_1: 145, param_2_data_2: 145, param_2_data_3: 145, ...oneSetMade },
    true,
    { canEdit: true, hasModifiedPrescription: false, prescription: '3 x 5 @ 145 lb' },
  ],
  [
    'an own percentage is in the prescription, its weight in the log',
    {
      param_1_type: PARAM_TYPE_REPS,
      param_2_type: PARAM_TYPE_WEIGHT_PERCENT,
      ...{ param_2_rx_1: 80, param_2_rx_2: 80, param_2_rx_3: 80 },
    },
    true,
    { prescription: '3 x 5 @ 80%' },
  ],
  ['added by the athlete', { isAdded: true, ...oneSetMade }, false, { canEdit: true, isModified: false }],
  ['only ticked off', { setCount: 0, param_1_type: PARAM_TYPE_WEIGHT }, false, { isForCompletion: true }],
])('%s', (_, changes, isAthleteCalendar, expected) => {
  // The changes are spread last so that they win over the base. `toMatchObject` compares only the
  // fields a row names, so a row can leave out what it is not about.
  expect(describeExercise({ ...planned, ...changes }, isAthleteCalendar)).toMatchObject(expected);
});
