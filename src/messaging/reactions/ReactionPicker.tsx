/*
 * Lays a row of reactions over the conversation and sends the one that is pressed. The target
 * brings the reactions already on the message, and those of the signed-in user decide whether a
 * press adds one or takes one back. Either way the press goes through toggle, which sends the
 * change, closes the layer and then reports a failure if there was one. A touch beside the row, or
 * on the cancel button, closes the layer without sending.
 */
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { useBusy } from '@/common/useBusy';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { useUserId } from '@/core/user/useUserId';
import { TouchArea } from '@/platform/touch/TouchArea';
import { useColumnSize } from '@/platform/windows/columnSize';
import { TopLayer } from '@/platform/windows/TopLayer';
import type { ReactionTarget } from '../conversation/ConversationContext';
import { react } from '../conversation/conversation';
import { ReactionIcon } from './ReactionIcon';
import type { Reactions } from './useReactions';

const ABOVE_THE_FINGER = 100;
/**
 * Also the unit for the limits of the position below and, halved, for the rounded corners of the
 * picker.
 */
const HEIGHT = 60;

type ReactionPickerProps = { reactions: Reactions; target: ReactionTarget; close: () => void };

/** Offers the reactions over the message that was touched. One that was placed already is taken back. */
export function ReactionPicker({ reactions, target, close }: ReactionPickerProps) {
  const { height } = useColumnSize();
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const { isBusy, run } = useBusy();
  const own = target.reactions.filter(({ authorId }) => authorId === userId);
  // Keeps the picker within the column, where the lower limit yields to the upper one. With a
  // height of 800, a target at 400 gives 300, one at 50 gives 60 instead of -50, and one at 790
  // gives 680 instead of 690.
  const top = Math.min(Math.max(HEIGHT, target.top - ABOVE_THE_FINGER), height - 2 * HEIGHT);

  const toggle = (reactionId: number) =>
    run(async () => {
      // Compared through idOf, because a reaction that is not supported is shown as the plain one:
      // a press on the plain one then finds it and takes it back by its own id.
      const placed = own.find((reaction) => reactions.idOf(reaction.reactionId) === reactionId);
      const failure = await react(target.place, placed ? { placedId: placed.id } : { reactionId });
      close();
      if (failure) dispatch(reportFailure('No Reaction Sent', failure));
    });

  // The full-size view comes first and so lies beneath the picker. The box around the picker spans
  // the whole width, and box-none lets touches beside the picker through to that view.
  return (
    <TopLayer label="Reactions" onClose={close}>
      <View
        onStartShouldSetResponder={() => true}
        onResponderRelease={close}
        style={[StyleSheet.absoluteFill, styles.layer]}
      />
      <View pointerEvents="box-none" style={[styles.place, { top }]}>
        <View aria-busy={isBusy} style={[styles.picker, isBusy && styles.busy]}>
          {reactions.supported.map((reaction) => {
            // The same comparison as in toggle, so that the marked reaction is the one that a
            // press takes back.
            const isPlaced = own.some((placed) => reactions.idOf(placed.reactionId) === reaction.reactionId);
            return (
              <TouchArea
                key={reaction.reactionId}
                reach={2}
                aria-label={isPlaced ? `Take back ${reaction.emoji}` : `React with ${reaction.emoji}`}
                disabled={isBusy}
                onPress={() => toggle(reaction.reactionId)}
                style={[styles.reaction, isPlaced && styles.placed]}
              >
                <ReactionIcon reaction={reaction} width={28} height={24} emojiSize={22} />
              </TouchArea>
            );
          })}
          <TouchArea reach={2} aria-label="Cancel" onPress={close} style={styles.reaction}>
            <Icon name="close" size={20} color={QUIET_TEXT_COLOR} />
          </TouchArea>
        </View>
      </View>
    </TopLayer>
  );
}

/**
 * Each reaction has a transparent border from the start, so marking one as placed changes a colour
 * and moves nothing.
 */
const styles = StyleSheet.create({
  layer: { backgroundColor: COLORS.TRANSPARENT_BACKGROUND },
  place: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  picker: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    padding: 6,
    borderRadius: HEIGHT / 2,
    backgroundColor: COLORS.CARD_BACKGROUND,
    shadowColor: COLORS.SHADOW,
    shadowOffset: { width: 0, height: 1 },
    shadowRadius: 5,
    shadowOpacity: 0.6,
    elevation: 3,
  },
  busy: { opacity: 0.5 },
  reaction: {
    ...Layout.columnJustifyCenter,
    width: 40,
    height: 40,
    marginHorizontal: 2,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: COLORS.TRANSPARENT,
  },
  placed: { borderColor: COLORS.BLUE },
});
