/*
 * Counts the reactions to a message by kind and draws one chip for each kind that the catalogue
 * knows. The counting is done anew at each render from `placed`, so there is no state to keep in
 * step.
 */
import { StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { MessageReaction } from '../api';
import { ReactionIcon } from './ReactionIcon';
import type { Reactions } from './useReactions';

type ReactionCountsProps = { placed: MessageReaction[]; reactions: Reactions };

/** How often a message got which reaction. */
export function ReactionCounts({ placed, reactions }: ReactionCountsProps) {
  const counts = new Map<number, number>();
  for (const { reactionId } of placed) {
    // Counted under the id that is shown, not the one that was placed: if `idOf` gives 4 for both
    // 4 and 9, then 4, 9, 4 becomes one chip with a 3.
    const shownId = reactions.idOf(reactionId);
    counts.set(shownId, (counts.get(shownId) ?? 0) + 1);
  }
  // A `Map` keeps the order of insertion, which depends on who reacted first. Sorting by id gives
  // the chips a fixed order.
  return (
    <View style={styles.chips}>
      {[...counts]
        .sort(([one], [other]) => one - other)
        .map(([id, count]) => {
          const reaction = reactions.find(id);
          return (
            reaction && (
              <View key={id} style={styles.chip}>
                <ReactionIcon reaction={reaction} width={22} height={16} emojiSize={14} />
                <Paragraph style={styles.count}>{count}</Paragraph>
              </View>
            )
          );
        })}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: {
    ...Layout.rowRowJustifiedLeft,
    paddingHorizontal: PADDING_INCREMENT,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.WHITE,
  },
  chip: { ...Layout.rowRowJustifiedLeft, marginHorizontal: 2 },
  count: { marginLeft: 3, fontSize: 12 },
});
