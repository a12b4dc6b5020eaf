/*
 * Lists the units of score with a choice for none before them, and writes what is picked to the
 * block in the plan.
 */
import { LEADERBOARD_UNITS, NONE } from '@/common/parameterTypes';
import { useAppDispatch } from '@/core/hooks';
import { SelectValueModal } from '@/logging/sets/SelectValueModal';
import type { WorkoutSetRecord } from '@/planning/template';
import { setWorkoutSetProperties } from '@/planning/writing/writePlan';

type SelectLeaderboardTypeModalProps = { block: WorkoutSetRecord; close: () => void };

/** What the athletes' scores of a block are measured in. */
export function SelectLeaderboardTypeModal({ block, close }: SelectLeaderboardTypeModalProps) {
  const dispatch = useAppDispatch();
  // Picking this one sets `isLeaderboard` to false and stores `NONE` as the type. Both properties
  // go out in one write, so they can't disagree.
  const none = { id: NONE, title: block.isPlainText ? 'For Completion' : 'None' };
  return (
    <SelectValueModal
      title="Leaderboard"
      options={[none, ...LEADERBOARD_UNITS].map(({ id, title }) => ({ value: id, label: title }))}
      value={block.leaderboardType}
      close={close}
      save={async (type) =>
        dispatch(setWorkoutSetProperties(block.id, { isLeaderboard: type !== NONE, leaderboardType: type }))
      }
    />
  );
}
