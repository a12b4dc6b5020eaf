/*
 * Lays out one tab of calendars as a list in titled sections that can be pulled down to refresh.
 * The caller supplies the entries, how a row looks and what stands in for lists that aren't there,
 * so this code knows nothing of athletes or teams. It keeps no state of its own.
 */
import type { ReactElement, ReactNode } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import { H3 } from '@/common/kit/text/H3';

/**
 * An empty title gives a section without a header. The missing element is required, so a caller
 * has to decide what to show for lists that didn't come.
 */
type CalendarListProps<Entry> = {
  sections: { title: string; data: Entry[] }[];
  listItem: (entry: Entry) => ReactElement;
  isRefreshing: boolean;
  onRefresh: () => void;
  fabComponent?: ReactNode;
  emptyListComponent?: ReactElement;
  /** Stands below the sections, in place of lists that are still loading or have failed. */
  missing: ReactElement;
};

/**
 * Entries need nothing but a numeric id, which becomes the key of the row; ids must therefore not
 * repeat within a section.
 */
export function CalendarList<Entry extends { id: number }>({
  sections,
  listItem,
  isRefreshing,
  onRefresh,
  fabComponent,
  emptyListComponent,
  missing,
}: CalendarListProps<Entry>) {
  // The fabComponent stands beside the list and not in it, so it doesn't scroll away with the
  // rows.
  return (
    <View style={styles.tab}>
      <SectionList
        sections={sections}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => listItem(item)}
        renderSectionHeader={({ section: { title } }) =>
          title ? <H3 style={styles.sectionTitle}>{title}</H3> : null
        }
        stickySectionHeadersEnabled
        maxToRenderPerBatch={20}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={onRefresh} />}
        ListEmptyComponent={emptyListComponent}
        ListFooterComponent={missing}
        ListFooterComponentStyle={styles.missing}
        style={styles.list}
        contentContainerStyle={styles.content}
      />
      {fabComponent}
    </View>
  );
}

/**
 * Headers stick to the top and need their own background, or the rows would show through as they
 * pass beneath. With flexGrow on both content and footer, a short list still fills the tab and the
 * footer takes the height that is left.
 */
const styles = StyleSheet.create({
  tab: { flex: 1, backgroundColor: COLORS.WHITE },
  list: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: 2 * PADDING_INCREMENT },
  missing: { flexGrow: 1 },
  sectionTitle: { paddingVertical: PADDING_INCREMENT, backgroundColor: COLORS.WHITE },
});
