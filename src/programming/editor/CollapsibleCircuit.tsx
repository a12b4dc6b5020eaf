/*
 * Fills a collapsible card with a circuit of the workout: its score text in the head, and its
 * facts, instructions and leaderboard button in the body. The open state and label come from the
 * parent and pass straight through to the card.
 */
import { useAppSelector } from '@/core/hooks';
import { EditableCircuitInstructions } from '@/programming/fields/InstructionsField';
import { EditLeaderboardButton, scoreText } from '@/programming/leaderboard/LeaderboardToggleButton';
import { type CardState, CollapsibleCard } from './CollapsibleCard';
import { CircuitFacts } from './ExerciseFacts';
import { RemovePrescribedCircuitButton } from './RemoveButton';

type CollapsibleCircuitProps = CardState & { workoutSetId: number; label: string };

export function CollapsibleCircuit({ workoutSetId, ...card }: CollapsibleCircuitProps) {
  const block = useAppSelector(({ template }) => template.workoutSetLookup[workoutSetId]);
  // The block may be gone from the store while the parent still lists its id, as when it is
  // removed.
  if (!block) return null;
  // An empty `circuitTitle` falls back to the block's own title too, because of `||`.
  return (
    <CollapsibleCard
      {...card}
      title={block.circuitTitle || block.title}
      prescription={scoreText(block)}
      isLeaderboard={block.isLeaderboard}
      deleteButton={<RemovePrescribedCircuitButton workoutSetId={workoutSetId} />}
    >
      <CircuitFacts block={block} />
      <EditableCircuitInstructions workoutSetId={workoutSetId} />
      <EditLeaderboardButton workoutSetId={workoutSetId} />
    </CollapsibleCard>
  );
}
