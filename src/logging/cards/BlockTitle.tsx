/*
 * Heads a block with a letter for its place in the session and a name. Nothing appears on a
 * personal calendar or while the session isn't found.
 */
import { StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { H3 } from '@/common/kit/text/H3';
import { blockCategoryToText } from '@/common/parameterTypes';
import { blockLetter } from '@/common/text';
import type { TrainingBlock } from '@/training/trainingTransform';
import { useSession } from '@/training/useSession';

/** The letter and the name of a block that a coach planned. */
export function BlockTitle({ block }: { block: TrainingBlock }) {
  const session = useSession(block.sessionId);
  if (!session || session.isPersonalCalendar) return null;
  const letter = blockLetter(session.blocks.indexOf(block.id));
  return <H3 allowFontScaling style={styles.title}>{`${letter}. ${getName(block)}`}</H3>;
}

/**
 * Only a plain text block uses the fallbacks: comboTitle, then the text for its blockType, then
 * title. An empty string also falls through to the next.
 */
function getName({ isPlainText, comboTitle, blockType, title }: TrainingBlock) {
  if (!isPlainText) return title;
  return comboTitle || (blockType && blockCategoryToText(blockType)) || title;
}

const styles = StyleSheet.create({
  title: { marginTop: PADDING_INCREMENT, marginBottom: PADDING_INCREMENT },
});
