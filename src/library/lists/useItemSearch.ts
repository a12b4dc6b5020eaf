import { useRef } from 'react';
import type { FlatList } from 'react-native';
import { useListFilter } from '@/common/kit/search/useListFilter';
import { capitalizeEachWord } from '@/common/text';
import type { ExerciseListItem } from '@/library/api';

export type ItemSearch = ReturnType<typeof useItemSearch>;

/** What is typed into the search of an `ItemSearchList`, and what it finds. */
export function useItemSearch(items: ExerciseListItem[]) {
  const resultList = useRef<FlatList<ExerciseListItem>>(null);
  const filter = useListFilter(items, resultList);
  return {
    ...filter,
    resultList,
    /** The title that the form for a new item begins with: what was looked for in vain is likely to be made next. */
    newTitle: filter.searchTerms ? capitalizeEachWord(filter.searchTerms) : undefined,
  };
}
