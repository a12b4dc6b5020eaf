import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/app/store';
import { getLeaderboardUnits, LEADERBOARD_TYPE_ENUM } from '@/common/parameterTypes';
import { secondsToTimeObject } from '@/common/time';
import type { CircuitRecord, CircuitStatsReply } from '@/history/api';
import { find, findBy } from '@/training/lookup';
import { isStanding } from '@/training/standing';
import { convertWeight, type TrainingBlock } from '@/training/trainingTransform';
import { inPounds } from './liftRecords';

const { TIME, SECONDS, WEIGHT } = LEADERBOARD_TYPE_ENUM;

/** A circuit of the library, what its score measures, and the athlete whom a coach looks at. */
type Circuit = { comboId: number; leaderboardType: number; athleteId?: number };

const blocksOf = findBy(({ comboId }: TrainingBlock) => comboId);

const isTime = (type: number) => type === TIME || type === SECONDS;

/** What was logged in a block, as the server writes it. */
function recordIn(block: TrainingBlock, type: number, useMetric: boolean): CircuitRecord {
  const { id, leaderboardValue, isMetric = false } = block;
  const logged = Number(leaderboardValue);
  if (isTime(type)) {
    return { blockId: id, rawValue: logged, value: secondsToTimeObject(logged).stringVal, units: '' };
  }
  const score = type === WEIGHT && isMetric !== useMetric ? convertWeight(logged, useMetric) : logged;
  const unit = type === WEIGHT ? (useMetric ? 'kg' : 'lb') : getLeaderboardUnits(type);
  return { blockId: id, rawValue: score, value: score, units: unit === '%' || !unit ? unit : ` ${unit}` };
}

/** A score for comparing, with weights in pounds: a stored answer may be in another unit than the account has now. */
const sizeOf = ({ rawValue, units }: CircuitRecord) =>
  inPounds({ weight: rawValue, isMetric: units.trim() === 'kg' });

/**
 * The best score of a person, from the server's answer and from the blocks that are stored on this device. Of those only
 * what is stored counts, as the server may not have their latest scores yet.
 */
export const selectCircuitRecord = createSelector(
  [
    ({ training }: RootState) => training,
    ({ user }: RootState) => user.use_metric === true,
    (_state: RootState, { comboId }: Circuit) => comboId,
    (_state: RootState, { leaderboardType }: Circuit) => leaderboardType,
    (_state: RootState, { athleteId }: Circuit) => athleteId,
    (_state: RootState, _circuit: Circuit, answer?: CircuitStatsReply) => answer,
  ],
  (training, useMetric, comboId, type, athleteId, answer): CircuitRecord | undefined => {
    if (!answer || !type) return undefined;
    const { personalRecord } = answer;
    const elsewhere = [personalRecord, personalRecord?.before].flatMap((record) =>
      record && !find(training.blockLookup, record.blockId) ? record : [],
    );
    const here = blocksOf(training.blockLookup, comboId)
      .filter(
        (block) =>
          block.leaderboardType === type &&
          block.athleteId === athleteId &&
          Number(block.leaderboardValue) > 0 &&
          isStanding(training, block),
      )
      .map((block) => recordIn(block, type, useMetric));
    const [best] = [...elsewhere, ...here].sort((a, b) => (isTime(type) ? 1 : -1) * (sizeOf(a) - sizeOf(b)));
    return best;
  },
);
