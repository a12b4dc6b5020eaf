/*
 * Shows the instruction of a block, in larger text for a circuit, and nothing if the instruction
 * is missing or empty.
 */
import { LinkedText } from '@/common/kit/text/LinkedText';
import { isCircuit } from '@/training/completion';
import type { TrainingBlock } from '@/training/trainingTransform';

export function BlockInstructions({ block }: { block: TrainingBlock }) {
  if (!block.instruction) return null;
  return (
    <LinkedText
      text={block.instruction}
      style={{ marginVertical: 8, fontSize: isCircuit(block) ? 16 : 14 }}
    />
  );
}
