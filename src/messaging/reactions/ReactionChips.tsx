/*
 * Shows the reactions to one message as a row of counts, and on a press a sheet that names the
 * people behind them. The reactions that were placed come in as a prop, while the catalogue that
 * turns their ids into pictures comes from `ConversationContext`. Both the counts and the rows of
 * the sheet look up their icons there, so these components have to be drawn inside that context.
 */
import { use } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { Backdrop } from '@/common/kit/windows/Backdrop';
import { useIsModalVisible } from '@/common/kit/windows/useIsModalVisible';
import { TouchArea } from '@/platform/touch/TouchArea';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import type { MessageReaction } from '../api';
import { ConversationContext } from '../conversation/ConversationContext';
import { ReactionCounts } from './ReactionCounts';
import { ReactionIcon } from './ReactionIcon';

/** The reactions to a message. They open the list of who reacted. */
export function ReactionChips({ reactions: placed }: { reactions: MessageReaction[] }) {
  const { reactions } = use(ConversationContext);
  const { isModalVisible, openModal, closeModal } = useIsModalVisible();
  // A single reaction without an id hides the whole row, not just itself. This return has to stay
  // below the hooks, which must run in the same order at each render.
  if (placed.length === 0 || placed.some(({ reactionId }) => !reactionId)) return null;

  // Names the chips, the sheet and its heading alike: one reaction gives "1 Reaction", three give
  // "3 Reactions".
  const title = `${placed.length} ${placed.length === 1 ? 'Reaction' : 'Reactions'}`;
  // The sheet sorts a copy, since `sort` works in place and would reorder the array of the caller.
  // Sorting by id puts people with the same reaction next to each other: 3, 1, 3 becomes 1, 3, 3.
  return (
    <>
      <TouchArea aria-label={title} onPress={openModal} onLongPress={openModal} style={styles.chips}>
        <ReactionCounts placed={placed} reactions={reactions} />
      </TouchArea>
      <SlidingModal visible={isModalVisible} aria-label={title} onRequestClose={closeModal}>
        <Backdrop onPress={closeModal} />
        <SafeAreaView edges={['bottom']} style={styles.card}>
          <View style={styles.header}>
            <H2 style={styles.title}>{title}</H2>
            <IconButton
              iconKey="close"
              aria-label="Close"
              onPress={closeModal}
              overrideButtonStyle={styles.close}
              overrideIconStyle={styles.closeIcon}
            />
          </View>
          <FlatList
            data={[...placed].sort((one, other) => one.reactionId - other.reactionId)}
            keyExtractor={({ id }) => String(id)}
            renderItem={({ item }) => <Reactor {...item} />}
          />
        </SafeAreaView>
      </SlidingModal>
    </>
  );
}

function Reactor({ reactionId, authorName }: MessageReaction) {
  const { reactions } = use(ConversationContext);
  const reaction = reactions.find(reactionId);
  // An id that the catalogue does not know, for instance before it has loaded, gives no row,
  // though the title still counts it.
  if (!reaction) return null;
  return (
    <View style={styles.reactor}>
      <ReactionIcon reaction={reaction} width={32} height={24} emojiSize={24} />
      <Paragraph style={styles.name}>{authorName}</Paragraph>
    </View>
  );
}

/**
 * The automatic top margin of the card takes up the free space and so pushes it to the bottom; the
 * height limit leaves part of the backdrop free to press. The negative margin draws the chips half
 * a step up, towards what stands above them.
 */
const styles = StyleSheet.create({
  chips: { marginTop: -PADDING_INCREMENT / 2 },
  card: {
    maxHeight: '70%',
    marginTop: 'auto',
    padding: 2 * PADDING_INCREMENT,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: COLORS.WHITE,
  },
  header: Layout.rowRowSpaceBetween,
  title: { textTransform: 'uppercase' },
  close: { width: 30, height: 30, margin: 0, borderWidth: 0 },
  closeIcon: { fontSize: 26, color: COLORS.BLACK },
  reactor: { ...Layout.rowRowJustifiedLeft, paddingVertical: PADDING_INCREMENT },
  name: { marginLeft: 1.5 * PADDING_INCREMENT, fontSize: 14, fontFamily: FontStyles.regularFont },
});
