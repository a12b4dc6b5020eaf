/*
 * Runs the record actions through the app's real store and checks that a reload replaces one
 * person's records in one lift, in both the view by set and the view by reps, and leaves other
 * lifts and people alone.
 */
import { getState, getStore } from '@/app/store';
import { addLiftPersonalRecords, updateLiftPersonalRecord } from './liftPersonalRecords';

const { dispatch } = getStore();
const [ANA, COACH, SQUAT, BENCH] = [7, 8, 31, 32];

const record = (savedWorkoutSetExerciseId: number, setNumber: number, reps: number, weight: number) => ({
  savedWorkoutSetExerciseId,
  setNumber,
  reps,
  weight,
  isMetric: false,
});

test('what the server no longer counts as a record is none, wherever it was shown', () => {
  dispatch(addLiftPersonalRecords(SQUAT, ANA, [record(1, 1, 5, 225), record(2, 3, 1, 300)]));
  dispatch(addLiftPersonalRecords(BENCH, ANA, [record(1, 2, 5, 135)]));
  dispatch(addLiftPersonalRecords(SQUAT, COACH, [record(9, 1, 5, 100)]));
  const lift = { userId: ANA, exerciseId: SQUAT, savedWorkoutSetExerciseId: 3, isMetric: false };
  dispatch(updateLiftPersonalRecord({ ...lift, setNumber: 1, repNumber: 5, weight: 230 }));
  expect(getState().liftPersonalRecordLookup[ANA][SQUAT][5].weight).toBe(230);

  // That set was corrected downward, and the single deleted.
  dispatch(addLiftPersonalRecords(SQUAT, ANA, [record(1, 1, 5, 225)]));
  const { liftPersonalRecords: marks, liftPersonalRecordLookup: best } = getState();
  // Saved exercises 2 and 3 held nothing but squats of this person and are gone; 1 stays, with its
  // bench set beside the squat that was loaded again.
  expect(Object.keys(marks)).toEqual(['1', '9']);
  expect(Object.keys(marks[1])).toEqual(['1', '2']);
  // Counts up to 100 are filled with null; 101 was never set.
  expect([1, 5, 100, 101].map((reps) => best[ANA][SQUAT][reps]?.weight)).toEqual([
    null,
    225,
    null,
    undefined,
  ]);
  expect(best[COACH][SQUAT][5].weight).toBe(100);
});
