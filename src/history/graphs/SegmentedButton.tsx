/*
 * Lays options out as a row of joined buttons that act as a radio group. The parent holds the
 * choice: a press reports the option, and the row changes when selectedOption comes back changed.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';

type SegmentedButtonProps<Option extends string> = {
  /** What is chosen, for screen readers. */
  label: string;
  /**
   * The option itself is both the text shown and the key, so they must differ from one another.
   * Their order is the order on screen.
   */
  options: readonly Option[];
  selectedOption: Option;
  setSelectedOption: (option: Option) => void;
  /**
   * These stay visible but can't be pressed. Left out, none is disabled.
   */
  disabledOptions?: Option[];
};

/** One among a few short options. */
export function SegmentedButton<Option extends string>({
  label,
  options,
  selectedOption,
  setSelectedOption,
  disabledOptions = [],
}: SegmentedButtonProps<Option>) {
  return (
    <View role="radiogroup" aria-label={label} style={styles.row}>
      {options.map((option, index) => {
        const isSelected = option === selectedOption;
        // An option can be selected and disabled at once, for instance when its data has gone. The
        // disabled styles come later in the list, so their colours win.
        const isDisabled = disabledOptions.includes(option);
        return (
          <Pressable
            key={option}
            role="radio"
            aria-checked={isSelected}
            disabled={isDisabled}
            onPress={() => setSelectedOption(option)}
            style={[
              styles.option,
              index === 0 && styles.first,
              index === options.length - 1 && styles.last,
              isSelected && styles.selected,
              isDisabled && styles.disabled,
            ]}
          >
            <Paragraph
              maxFontSizeMultiplier={1.2}
              style={[styles.text, isSelected && styles.selectedText, isDisabled && styles.disabledText]}
            >
              {option}
            </Paragraph>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * More than half of the least height of 36, so the outer ends become half circles. A lone option
 * is both first and last and is rounded on both sides.
 */
const ROUND = 50;

/**
 * The left margin of -1 lays each border over its neighbour's, so two options share one line
 * instead of showing a double one.
 */
const styles = StyleSheet.create({
  row: { ...Layout.rowJustifiedCentered, marginTop: PADDING_INCREMENT, marginBottom: 2 * PADDING_INCREMENT },
  option: {
    ...Layout.columnJustifyCenter,
    minHeight: 36,
    marginLeft: -1,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    borderWidth: 1,
    borderColor: COLORS.GRAY,
  },
  first: { borderTopLeftRadius: ROUND, borderBottomLeftRadius: ROUND },
  last: { borderTopRightRadius: ROUND, borderBottomRightRadius: ROUND },
  selected: { backgroundColor: COLORS.BACKGROUND_GRAY },
  disabled: { backgroundColor: COLORS.LIGHT_GRAY },
  text: { fontSize: 14, lineHeight: 22, fontWeight: 'bold' },
  selectedText: { color: COLORS.BLUE },
  disabledText: { color: QUIET_TEXT_COLOR },
});
