/*
 * Finds which sets of one exercise hold a record, from the server's known records and the sets in
 * the store.
 */
import { skipToken } from '@reduxjs/toolkit/query';
import { isDeepEqual } from '@/common/equality';
import { isLift } from '@/common/parameterTypes';
import { useAppSelector } from '@/core/hooks';
import { useUserId } from '@/core/user/useUserId';
import { selectLiftRecords } from '@/history/records/liftRecords';
import { useLiftRecordsQuery } from '@/leaderboard/api';
import type { TrainingExercise } from '@/training/trainingTransform';

/** The sets that hold a record of their athlete: the number of reps, by the number of the set. */
export type SetRecords = { [set: number]: number };

export function useSetRecords(exercise: TrainingExercise): SetRecords {
  const { exerciseId, athleteId, param_1_type, param_2_type } = exercise;
  const ownId = useUserId();
  const userId = athleteId ?? ownId;
  // `currentData` is undefined while another lift or athlete is loading, so old records are not
  // shown for the new one.
  const { currentData } = useLiftRecordsQuery(
    isLift(param_1_type, param_2_type) && userId ? { exerciseId, userId } : skipToken,
  );
  // The selector builds a new object at each run; comparing by content avoids a render after every
  // store change.
  return useAppSelector((state) => {
    const records = selectLiftRecords(state, exercise, currentData);
    const own = records.filter((record) => record.savedWorkoutSetExerciseId === exercise.id);
    return Object.fromEntries(own.map(({ setNumber, reps }) => [setNumber, reps]));
  }, isDeepEqual);
}
