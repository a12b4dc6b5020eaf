import { useDeferredValue, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { SearchBar } from '@/common/kit/search/SearchBar';
import type { ExerciseListItem } from '@/library/api';
import { ItemRow } from './ItemRow';
import { NoResults } from './NoResults';
import { SearchedList } from './SearchedList';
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
  children,
  ...props
}: ItemSearchListProps) {
  // A letter shows at once. The lists follow, drawn in the time that is left between letters.
  const results = useDeferredValue(searchTerms !== '' && isFiltered ? filteredList : undefined);
  // New rows are made out of sight and come into view with the next frame: both at once would hold up a letter.
  const [resultsInView, setResultsInView] = useState(results);
  useEffect(() => setResultsInView(results), [results]);
  const isNewList = getListKey(results) !== getListKey(resultsInView);
  const [shown, next] = isNewList ? [resultsInView, results] : [results];
  return (
    <View style={styles.screen}>
      <SearchBar
        placeholder={placeholder}
        value={searchTerms}
        onChangeText={setSearchTerms}
        clearSearch={clearSearch}
      />
      {shown && <ResultList {...props} key={getListKey(shown)} results={shown} ref={resultList} />}
      {next && <ResultList {...props} key={getListKey(next)} results={next} isHidden />}
      {/* Hidden during a search, not removed: afterwards people go on where they were in the list. */}
      <View style={shown ? styles.hidden : styles.shown}>{children}</View>
    </View>
  );
}

/** Another best match is another list: it begins with the rows in view. The same one keeps its rows. */
const getListKey = (results?: ExerciseListItem[]) => results && (results[0]?.id ?? 'none');

type ResultListProps = Pick<ItemSearchListProps, 'renderItem' | 'resultsHeader' | 'noResultsButton'> & {
  results: ExerciseListItem[];
  isHidden?: boolean;
  ref?: ItemSearch['resultList'];
};

const ResultList = ({
  results,
  isHidden,
  ref,
  renderItem,
  resultsHeader,
  noResultsButton,
}: ResultListProps) => (
  <View style={isHidden ? styles.hidden : styles.shown}>
    <SearchedList
      ref={ref}
      data={results}
      renderItem={({ item }) => <ItemRow item={item} render={renderItem} />}
      ListHeaderComponent={resultsHeader}
      ListEmptyComponent={<NoResults button={noResultsButton} />}
    />
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  shown: { flex: 1 },
  hidden: { display: 'none' },
});
