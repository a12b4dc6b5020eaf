/*
 * Draws a header and below it up to two headed sections in one scrolling list. The caller decides
 * how a row looks; an item that is both recent and in the full list gets a row in each section,
 * and the section's title is passed along to tell them apart.
 */
import { SectionList, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H2 } from '@/common/kit/text/H2';
import type { ExerciseListItem } from '@/library/api';
import { ItemRow } from './ItemRow';
import { rowListProps } from './rowListProps';

/**
 * Serves both as the visible heading and as the value that `renderItem` receives.
 */
export type SectionTitle = 'Recent' | 'All';

type ItemSectionListProps = {
  /** Those used lately come first. */
  recent: ExerciseListItem[];
  all: ExerciseListItem[];
  renderItem: (item: ExerciseListItem, section?: SectionTitle) => React.ReactElement;
  /** Stands above everything, typically a `ListItemButton`. */
  header: React.ReactElement;
  /** Stands beside the first heading. */
  filter?: React.ReactNode;
  /** In place of the headings when there is nothing. */
  emptyState?: React.ReactElement;
};

/** Exercises or circuits to browse. */
export function ItemSectionList({
  recent,
  all,
  renderItem,
  header,
  filter,
  emptyState,
}: ItemSectionListProps) {
  const sections: { title: SectionTitle; data: ExerciseListItem[] }[] = [];
  if (recent.length > 0) sections.push({ title: 'Recent', data: recent });
  // Without an `emptyState` this section stays even when empty, so that its heading and the filter
  // beside it remain and another filter can be chosen. With one, no section is left and
  // `ListEmptyComponent` takes over.
  if (all.length > 0 || !emptyState) sections.push({ title: 'All', data: all });
  return (
    <SectionList
      {...rowListProps}
      initialNumToRender={10}
      windowSize={5}
      sections={sections}
      renderItem={({ item, section }) => <ItemRow item={item} section={section.title} render={renderItem} />}
      renderSectionHeader={({ section }) => (
        <View style={styles.heading}>
          <H2>{section.title}</H2>
          {section === sections[0] && filter}
        </View>
      )}
      ListHeaderComponent={header}
      ListEmptyComponent={emptyState}
    />
  );
}

/**
 * Wrapping lets the filter move below the heading when they don't fit side by side.
 */
const styles = StyleSheet.create({
  heading: {
    ...Layout.rowRowSpaceBetween,
    flexWrap: 'wrap',
    paddingHorizontal: 12,
    paddingTop: 2 * PADDING_INCREMENT,
    paddingBottom: PADDING_INCREMENT,
    backgroundColor: COLORS.BACKGROUND,
  },
});
