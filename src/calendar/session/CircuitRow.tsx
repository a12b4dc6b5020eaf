import { View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { CircleLabel } from '@/common/kit/pictures/CircleLabel';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { openLink } from '@/platform/links';
import type { RollupBlock } from './Blocks';
import { NotesBubble } from './NotesBubble';
import { RemoveCircuitButton } from './RemoveButton';
import { rollupRowStyles } from './rollupRowStyles';

type CircuitRowProps = { block: RollupBlock; blockLabel: string; canRemove: boolean };

export function CircuitRow({ block, blockLabel, canRemove }: CircuitRowProps) {
  const { completed, hasLeaderboard, instruction, notes, sessionId, title, workoutSetId } = block;
  return (
    <View style={[rollupRowStyles.row, rollupRowStyles.passThrough]}>
      <CircleLabel label={blockLabel} isCompleted={completed} />
      <View style={[rollupRowStyles.text, rollupRowStyles.passThrough]}>
        <H2 style={[rollupRowStyles.title, { pointerEvents: 'none' }]}>{title.trim()}</H2>
        {instruction ? <LinkedText text={instruction.trim()} /> : null}
        {!hasLeaderboard && (
          <Paragraph
            style={[completed ? rollupRowStyles.done : rollupRowStyles.toDo, { pointerEvents: 'none' }]}
          >
            {completed ? 'Completed' : 'For Completion'}
          </Paragraph>
        )}
        <NotesBubble notes={notes} />
      </View>
      {canRemove && workoutSetId !== undefined && (
        <RemoveCircuitButton workoutSetId={workoutSetId} circuitTitle={title.trim()} sessionId={sessionId} />
      )}
    </View>
  );
}

const LINK = /((?:https?:\/\/|www\.)[^\s<>"]*[^\s<>".,;:!?)])/i;

const getAddress = (link: string) => (/^https?:/i.test(link) ? link : `https://${link}`);

/** A text whose web addresses open in the browser. */
function LinkedText({ text }: { text: string }) {
  // Split by a group, every second part is a link.
  const parts = text.split(LINK);
  return (
    <Paragraph style={{ pointerEvents: parts.length > 1 ? 'auto' : 'none' }}>
      {parts.map((part, index) =>
        index % 2 === 1 ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of one text keep their places
          <Paragraph key={index} role="link" style={styles.link} onPress={() => openLink(getAddress(part))}>
            {part}
          </Paragraph>
        ) : (
          part
        ),
      )}
    </Paragraph>
  );
}

const styles = { link: { color: COLORS.BLUE } } as const;
