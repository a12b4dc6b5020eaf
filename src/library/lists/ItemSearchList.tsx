import { useDeferredValue } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { SearchBar } from '@/common/kit/search/SearchBar';
import type { ExerciseListItem } from '@/library/api';
import { ItemRow } from './ItemRow';
import { NoResults } from './NoResults';
import { rowListProps } from './rowListProps';
import type { ItemSearch } from './useItemSearch';

type ItemSearchListProps = {
  search: ItemSearch;
  placeholder: string;
  renderItem: (item: ExerciseListItem) => React.ReactElement;
  /** Stands above the results. */
  resultsHeader?: React.ReactElement;
  noResultsButton?: React.ReactNode;
  /** What there is to see while nothing is searched for. */
  children: React.ReactNode;
};

/** A search field above a list of exercises or circuits, whose results take the place of the list. */
export function ItemSearchList({
  search: { searchTerms, setSearchTerms, clearSearch, filteredList, isFiltered, resultList },
  placeholder,
  renderItem,
  resultsHeader,
  noResultsButton,
  children,
}: ItemSearchListProps) {
  // A letter shows at once. The lists follow, drawn in the time that is left between letters.
  const hasResults = useDeferredValue(searchTerms !== '' && isFiltered);
  const results = useDeferredValue(filteredList);
  return (
    <View style={styles.screen}>
      <SearchBar
        placeholder={placeholder}
        value={searchTerms}
        onChangeText={setSearchTerms}
        clearSearch={clearSearch}
      />
      {hasResults && (
        <FlatList
          {...rowListProps}
          ref={resultList}
          // Another best match is another list: it begins with the rows in view. The same one keeps its rows.
          key={results[0]?.id}
          data={results}
          renderItem={({ item }) => <ItemRow item={item} render={renderItem} />}
          ListHeaderComponent={resultsHeader}
          ListEmptyComponent={<NoResults button={noResultsButton} />}
        />
      )}
      {/* Who has searched goes on where they were. */}
      <View style={hasResults ? styles.hidden : styles.browsing}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  browsing: { flex: 1 },
  hidden: { display: 'none' },
});
