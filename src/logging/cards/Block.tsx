/*
 * Lays out the page of one block, read from the store by its id. The title and the leaderboard
 * instructions come first, then the card or cards, then the leaderboard parts if the block has
 * one. A circuit card gets the whole block and shows the block's instruction itself, so
 * BlockInstructions appears here only in the other branch. Exercise cards get just an id and look
 * up their own data.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { LeaderboardInstructions } from '@/leaderboard/blocks/LeaderboardInstructions';
import { LeaderboardLoggingButton } from '@/leaderboard/blocks/LeaderboardLoggingButton';
import { LeaderboardResults } from '@/leaderboard/blocks/LeaderboardResults';
import { isCircuit } from '@/training/completion';
import { useBlock } from '@/training/useBlock';
import { BlockInstructions } from './BlockInstructions';
import { BlockTitle } from './BlockTitle';
import { Circuit } from './Circuit';
import { Exercise } from './Exercise';
import { PastPerformances } from './PastPerformances';

/** What a block's page shows: one card for a circuit, otherwise one for each exercise. */
export function Block({ blockId }: { blockId: number }) {
  const block = useBlock(blockId);
  if (!block) return null;
  return (
    <View style={styles.body}>
      <BlockTitle block={block} />
      <LeaderboardInstructions block={block} />
      {isCircuit(block) ? (
        <Circuit block={block} />
      ) : (
        <>
          <BlockInstructions block={block} />
          {block.exercises.map((id, index) => (
            <Fragment key={id}>
              {index > 0 && <View style={styles.separator} />}
              <Exercise exerciseId={id} />
            </Fragment>
          ))}
        </>
      )}
      {block.hasLeaderboard && (
        <>
          <LeaderboardResults blockId={blockId} />
          <LeaderboardLoggingButton block={block} />
          <PastPerformances blockId={blockId} />
        </>
      )}
    </View>
  );
}

/**
 * The separator's negative margins cancel the body's side padding, one increment on the left and
 * two on the right, so the grey band spans the full width. Both have to change together.
 */
const styles = StyleSheet.create({
  body: { padding: PADDING_INCREMENT, paddingRight: 2 * PADDING_INCREMENT, paddingBottom: 150 },
  separator: {
    height: 2 * PADDING_INCREMENT,
    marginVertical: 3 * PADDING_INCREMENT,
    marginLeft: -PADDING_INCREMENT,
    marginRight: -2 * PADDING_INCREMENT,
    backgroundColor: COLORS.BACKGROUND_GRAY,
  },
});
