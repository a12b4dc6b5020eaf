import { type ReactElement, type ReactNode, type Ref, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import { keepsFocusAbove } from '@/platform/scrolling/keepsFocusAbove';
import { REFRESH_BUTTON_ROOM } from '@/platform/scrolling/RefreshControl';
import { useColumnSize } from '@/platform/windows/columnSize';

type DayListProps = {
  ref?: Ref<React.ComponentRef<typeof ScrollView>>;
  header?: ReactNode;
  /** One for each session. */
  cards: ReactElement[];
  /** How many are worth waiting for before the day shows. */
  cardsAtFirst?: number;
  /** What fills a day without any. */
  filler: ReactNode;
  onRefresh: () => void;
  /** Lies over the list: a round button. */
  children: ReactNode;
};

const ROOM_FOR_BUTTON = 76;

/** All cards are drawn. This is no number of cards, as a session that is added later would push the last one out. */
const COMPLETE = Number.POSITIVE_INFINITY;

/** What stands on a day. The first cards are there at once, the others one after another. */
export function DayList({ cardsAtFirst = 1, ref, header, cards, filler, onRefresh, children }: DayListProps) {
  const { height } = useColumnSize();
  const [drawn, setDrawn] = useState(cardsAtFirst);
  useEffect(() => {
    if (cards.length === 0 || drawn === COMPLETE) return;
    // Not in the same go: what is drawn shows first.
    const waiting = setTimeout(() => setDrawn(drawn < cards.length ? drawn + 1 : COMPLETE));
    return () => clearTimeout(waiting);
  }, [drawn, cards.length]);
  return (
    <View style={styles.list}>
      <ScrollView
        ref={ref}
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />}
        style={[styles.list, keepsFocusAbove(ROOM_FOR_BUTTON)]}
        contentContainerStyle={styles.content}
      >
        {header}
        {cards.length > 0 ? cards.slice(0, drawn) : filler}
        {/* The end of the list does not show while cards are still to come. */}
        {cards.length > 0 && <View style={drawn < cards.length ? { height } : styles.roomForButton} />}
      </ScrollView>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: COLORS.WHITE },
  // An empty day fills its page.
  content: { flexGrow: 1 },
  // The last card can be scrolled out from under the round button.
  roomForButton: { height: ROOM_FOR_BUTTON - REFRESH_BUTTON_ROOM },
});
