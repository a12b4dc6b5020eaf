/*
 * Shows the last result and the best value of an exercise or circuit in a bar. The figures form
 * one button that leads to the history; a best value that can still be added gets a button of its
 * own. Notes of the last time lie in a bubble that is pulled up into space kept free for it in the
 * row. Values that are undefined, null or present are told apart throughout.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { MessagingIcon } from '@/common/kit/pictures/MessagingIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';

type StatsProps = {
  /** Whose history it is: an exercise or a circuit. */
  title: string;
  goToHistory: () => void;
  /** Null when there is none, undefined until that is known. */
  lastPerformance?: { text: string; notes: string } | null;
  /**
   * The value follows the same rule as lastPerformance. With add, a button takes the place of the
   * value.
   */
  best: { name: string; value?: number | string | null; add?: () => void };
  /**
   * Matters only while a value is undefined: it chooses between a blank and "Not loaded".
   */
  isLoading: boolean;
};

/** "What did I do last time?", beside what is to be logged now. A tap tells more. */
export function Stats({ title, goToHistory, lastPerformance, best, isLoading }: StatsProps) {
  // The history hooks track a view of their own, so a tap on the bar reports two events.
  function open() {
    goToHistory();
    EventTrackingService.track(SEGMENT_EVENTS.StatsBarTapped.key, {});
  }
  // A space and not an empty value, because Figure writes "None" for null and undefined.
  const unknown = isLoading ? ' ' : 'Not loaded';
  // Empty notes count as none and take no room.
  const room = lastPerformance?.notes ? styles.aboveNotes : undefined;
  // The label is read out in place of the texts inside the button, so it repeats the figures. What
  // is unknown, null or 0 is dropped by the filter.
  const figures = [
    lastPerformance && `last ${lastPerformance.text}`,
    best.value && `${best.name} ${best.value}`,
  ];
  // The button for adding stands beside the history button, not in it, so that a tap on it does
  // not open the history as well.
  return (
    <View style={styles.bar}>
      <View style={styles.row}>
        <Pressable
          role="button"
          aria-label={[`History of ${title.trim()}`, ...figures].filter(Boolean).join(', ')}
          onPress={open}
          style={({ pressed }) => [styles.figures, room, pressed && styles.pressed]}
        >
          <Figure
            name="LAST"
            value={lastPerformance === undefined ? unknown : lastPerformance?.text}
            style={styles.last}
          />
          {!best.add && (
            <Figure
              name={best.name}
              value={best.value === undefined ? unknown : best.value}
              style={styles.best}
            />
          )}
          {!best.add && <Icon name="chevron-right" size={30} style={styles.chevron} />}
        </Pressable>
        {best.add && (
          <Pressable
            role="button"
            aria-label={`Add a working max for ${title.trim()}`}
            onPress={best.add}
            style={({ pressed }) => [styles.best, styles.add, room, pressed && styles.pressed]}
          >
            <Figure name={best.name} value="Add" />
          </Pressable>
        )}
      </View>
      {lastPerformance?.notes ? <Notes text={lastPerformance.notes} /> : null}
    </View>
  );
}

type FigureProps = { name: string; value?: number | string | null; style?: ViewStyle };

/**
 * The checks are against null, so a value of 0 is shown as 0 and not as "None". Large system fonts
 * are held to 1.1 times the size, which keeps the figures close to the height that the row
 * reserves.
 */
const Figure = ({ name, value, style }: FigureProps) => (
  <View style={style}>
    <Paragraph maxFontSizeMultiplier={1.1} style={styles.name}>
      {name}
    </Paragraph>
    <Paragraph
      maxFontSizeMultiplier={1.1}
      numberOfLines={2}
      style={value != null ? styles.value : styles.none}
    >
      {value ?? 'None'}
    </Paragraph>
  </View>
);

/** The notes of the last time, cut to one line until they are tapped. */
function Notes({ text }: { text: string }) {
  // Opening also lifts the limit on the font size, and the bubble then grows downward to at most
  // 20 lines.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <Pressable role="button" aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.bubble}>
      <View style={styles.icon}>
        <MessagingIcon fillColor={COLORS.BLACK} height={14} />
      </View>
      <Paragraph
        maxFontSizeMultiplier={isOpen ? undefined : 1.1}
        numberOfLines={isOpen ? 20 : 1}
        style={styles.notes}
      >
        {text}
      </Paragraph>
    </Pressable>
  );
}

/**
 * The row's spare height, the padding under the figures and the bubble's negative margin all use
 * this and have to agree. A name of 16 and two lines of 18 make 52; with 24 for notes the row is
 * at least 76 high.
 */
const NOTES_HEIGHT = 24;

/**
 * Made once when the module loads, so the bar's background keeps the theme of that moment.
 */
const styles = StyleSheet.create({
  bar: {
    flex: 1,
    marginVertical: PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT / 2,
    paddingLeft: 1.5 * PADDING_INCREMENT,
    paddingRight: PADDING_INCREMENT,
    borderRadius: 6,
    backgroundColor: currentTheme === 'dark' ? COLORS.BLUE_70_PERCENT : COLORS.BACKGROUND_GRAY,
  },
  // Room for a result of two lines and for notes: what is below stays under the finger when they arrive.
  row: { flexDirection: 'row', minHeight: 52 + NOTES_HEIGHT },
  aboveNotes: { paddingBottom: NOTES_HEIGHT },
  figures: { ...Layout.rowRowJustifiedLeft, flex: 1, gap: PADDING_INCREMENT },
  last: { flex: 1 },
  // As wide as its name, and on most cards in the same place.
  best: { minWidth: '38%', maxWidth: '50%' },
  add: { justifyContent: 'center', marginLeft: PADDING_INCREMENT },
  // The icon has room of its own around the arrow.
  chevron: { marginLeft: -PADDING_INCREMENT, marginRight: -PADDING_INCREMENT / 2 },
  pressed: { opacity: 0.6 },
  name: { fontSize: 12, lineHeight: 16, fontWeight: 'bold', color: COLORS.FOREGROUND },
  value: { fontSize: 14, lineHeight: 18, fontWeight: 'bold', color: COLORS.BLUE },
  none: { fontSize: 14, lineHeight: 18, color: COLORS.FOREGROUND },
  bubble: {
    flexDirection: 'row',
    gap: PADDING_INCREMENT,
    minHeight: NOTES_HEIGHT,
    marginTop: -NOTES_HEIGHT,
    marginRight: PADDING_INCREMENT,
    paddingHorizontal: PADDING_INCREMENT,
    borderRadius: 8,
    backgroundColor: COLORS.WHITE,
  },
  icon: { paddingTop: 5 },
  notes: { flex: 1, fontSize: 14, lineHeight: 24 },
});
