/*
 * Reads a block's logged score from the store, brings it to the unit the athlete uses, and stores
 * it as the circuit's best if it beats the one known there.
 */
import type { AppDispatch, RootState } from '@/app/store';
import { LEADERBOARD_TYPE_ENUM, LEADERBOARD_TYPES_UNITS } from '@/common/parameterTypes';
import { secondsToTimeObject } from '@/common/time';
import { selectCircuitPersonalRecord, setCircuitPersonalRecord } from '@/history/stats';
import { find } from '@/training/lookup';
import { convertWeight } from '@/training/trainingTransform';

const { TIME, SECONDS, WEIGHT } = LEADERBOARD_TYPE_ENUM;

/** Keeps the score of a circuit when it is the athlete's best, for the card to show at once. */
export const keepCircuitRecord = (blockId: number) => (dispatch: AppDispatch, getState: () => RootState) => {
  const state = getState();
  const block = find(state.training.blockLookup, blockId);
  const userId = block?.athleteId ?? state.user.id;
  const { comboId, leaderboardType: type, leaderboardValue, isMetric = false } = block ?? {};
  // Missing, empty or unreadable input becomes NaN or 0, and both end the thunk below.
  const logged = Number(leaderboardValue);
  if (!block?.isPlainText || !block.hasLeaderboard || !comboId || !type || !userId || !logged) return;

  const useMetric = state.user.use_metric === true;
  const score = type === WEIGHT && isMetric !== useMetric ? convertWeight(logged, useMetric) : logged;
  const circuit = { userId, circuitId: comboId, circuitType: type };
  const best = selectCircuitPersonalRecord(state, circuit);
  const isTime = type === TIME || type === SECONDS;
  // A time is better when lower, other scores when higher, and a tie keeps the old best: after 310
  // seconds, 300 is stored but 310 or 330 is not. Without a known best, the first score counts.
  if (best && (isTime ? score >= best.rawValue : score <= best.rawValue)) return;
  const weightUnit = useMetric ? 'kg' : 'lb';
  dispatch(
    setCircuitPersonalRecord(circuit, {
      rawValue: score,
      value: isTime ? secondsToTimeObject(score).stringVal : score,
      units: type === WEIGHT ? weightUnit : (LEADERBOARD_TYPES_UNITS[type] ?? ''),
    }),
  );
};
