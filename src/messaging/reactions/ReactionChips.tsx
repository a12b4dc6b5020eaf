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
import { ReactionIcon } from './ReactionIcon';

/** How often a message got which reaction. Opens the list of who reacted. */
export function ReactionChips({ reactions: placed }: { reactions: MessageReaction[] }) {
  const { reactions } = use(ConversationContext);
  const { isModalVisible, openModal, closeModal } = useIsModalVisible();
  if (placed.length === 0 || placed.some(({ reactionId }) => !reactionId)) return null;

  const counts = new Map<number, number>();
  for (const { reactionId } of placed) {
    const shownId = reactions.idOf(reactionId);
    counts.set(shownId, (counts.get(shownId) ?? 0) + 1);
  }
  const title = `${placed.length} ${placed.length === 1 ? 'Reaction' : 'Reactions'}`;
  return (
    <>
      <TouchArea aria-label={title} onPress={openModal} onLongPress={openModal} style={styles.chips}>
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
  if (!reaction) return null;
  return (
    <View style={styles.reactor}>
      <ReactionIcon reaction={reaction} width={32} height={24} emojiSize={24} />
      <Paragraph style={styles.name}>{authorName}</Paragraph>
    </View>
  );
}

const styles = StyleSheet.create({
  chips: {
    ...Layout.rowRowJustifiedLeft,
    marginTop: -PADDING_INCREMENT / 2,
    paddingHorizontal: PADDING_INCREMENT,
    borderRadius: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.WHITE,
  },
  chip: { ...Layout.rowRowJustifiedLeft, marginHorizontal: 2 },
  count: { marginLeft: 3, fontSize: 12 },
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
