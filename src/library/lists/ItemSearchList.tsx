import { useDeferredValue } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { SearchBar } from '@/common/kit/search/SearchBar';
import type { ExerciseListItem } from '@/library/api';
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
  search,
  placeholder,
  renderItem,
  resultsHeader,
  noResultsButton,
  children,
}: ItemSearchListProps) {
  // A letter shows at once. The lists follow, drawn in the time that is left between letters.
  const isSearching = useDeferredValue(search.searchTerms !== '');
  const results = useDeferredValue(search.filteredList);
  return (
    <View style={styles.screen}>
      <SearchBar
        placeholder={placeholder}
        value={search.searchTerms}
        onChangeText={search.setSearchTerms}
        clearSearch={search.clearSearch}
      />
      {isSearching ? (
        <FlatList
          {...rowListProps}
          ref={search.resultList}
          data={results}
          renderItem={({ item }) => renderItem(item)}
          ListHeaderComponent={resultsHeader}
          ListEmptyComponent={<NoResults button={noResultsButton} />}
        />
      ) : (
        children
      )}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: COLORS.WHITE } });
