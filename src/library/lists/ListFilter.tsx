/*
 * Draws a row of radio buttons, one for each filter, and reports the one pressed. It keeps no
 * state: the mark moves when the caller passes the new `selectedFilter` back.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';

/**
 * The type is inferred from the strings offered, so the selected one and the setter must fit them.
 * They serve as keys and labels too, and so must differ from each other.
 */
type ListFilterProps<Filter extends string> = {
  filters: readonly Filter[];
  selectedFilter: Filter;
  setSelectedFilter: (filter: Filter) => void;
};

/** What a list shows, as one of a few choices beside each other. */
export function ListFilter<Filter extends string>({
  filters,
  selectedFilter,
  setSelectedFilter,
}: ListFilterProps<Filter>) {
  return (
    <View role="radiogroup" aria-label="Show" style={styles.row}>
      {filters.map((filter) => {
        // Pressing the selected filter reports it again and doesn't clear it.
        const isSelected = filter === selectedFilter;
        return (
          <Pressable
            key={filter}
            role="radio"
            aria-checked={isSelected}
            hitSlop={PADDING_INCREMENT}
            onPress={() => setSelectedFilter(filter)}
            style={styles.button}
          >
            <View style={styles.icon}>
              {isSelected && <Icon name="filter-variant" size={18} color={COLORS.BLUE} />}
            </View>
            <Paragraph maxFontSizeMultiplier={2} style={[styles.text, isSelected && styles.selected]}>
              {filter}
            </Paragraph>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * The icon's box is as wide as the icon even when empty, so that selecting a filter doesn't push
 * its label aside.
 */
const styles = StyleSheet.create({
  row: { ...Layout.rowRowJustifiedRight, gap: PADDING_INCREMENT },
  button: Layout.rowRowJustifiedLeft,
  icon: { width: 18 },
  text: { fontSize: 14, color: COLORS.FOREGROUND },
  selected: { fontWeight: '700', color: COLORS.BLUE },
});
