import type { TrainingBlock } from '@/training/trainingTransform';
import { Block } from './Block';
import { BlockTitle } from './BlockTitle';
import { Divider } from './Divider';

/** What the rollup shows of a block, logged or only planned. */
export type RollupBlock = Pick<
  TrainingBlock,
  | 'id'
  | 'sessionId'
  | 'title'
  | 'instruction'
  | 'notes'
  | 'completed'
  | 'exercises'
  | 'isPlainText'
  | 'isAdded'
  | 'isMetric'
  | 'hasLeaderboard'
  | 'leaderboardType'
  | 'leaderboardValue'
  | 'workoutSetId'
>;

type BlocksProps = {
  prescribedBlocks?: RollupBlock[];
  addedBlocks?: RollupBlock[];
  /** Given a block's place in the session. Without it the rollup is read-only. */
  launchBlock?: (blockIndex: number) => void;
  /** The blocks list exercises of a coach's plan, not of an athlete's session. */
  hasWorkoutSetExercises?: boolean;
};

export function Blocks({
  prescribedBlocks = [],
  addedBlocks = [],
  launchBlock,
  hasWorkoutSetExercises = false,
}: BlocksProps) {
  const drawBlocks = (blocks: RollupBlock[], firstPlace: number) =>
    blocks.flatMap((block, index) => [
      index > 0 && <Divider key={`above ${block.id}`} />,
      <Block
        key={block.id}
        block={block}
        index={index}
        launchBlock={launchBlock && (() => launchBlock(firstPlace + index))}
        hasWorkoutSetExercises={hasWorkoutSetExercises}
      />,
    ]);
  return (
    <>
      {drawBlocks(prescribedBlocks, 0)}
      {addedBlocks.length > 0 && (
        <>
          <Divider />
          <BlockTitle title="Added Exercises" />
          {drawBlocks(addedBlocks, prescribedBlocks.length)}
        </>
      )}
    </>
  );
}
