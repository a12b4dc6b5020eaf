import { type RefObject, useEffect, useMemo, useState } from 'react';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { searchList } from './listSearch';
import { useDebouncedValue } from './useDebouncedValue';

type ScrollingList = { scrollToOffset: (to: { offset: number; animated: boolean }) => void };

/** Whether the person picked something since the last search, in whichever list. */
let didSelectValue = true;

const setDidSelectValue = (flag: boolean) => {
  didSelectValue = flag;
};

/** Searches a list by title while the person types, and keeps the list with the results at its top. */
export function useListFilter<Item extends { title: string }>(
  list: Item[],
  resultList?: RefObject<ScrollingList | null> | null,
) {
  const [searchTerms, setSearchTerms] = useState('');
  const terms = useDebouncedValue(searchTerms, 300);
  // The same results stay the same list: otherwise each drawing would draw all their rows anew.
  const filteredList = useMemo(() => searchList(terms, list), [terms, list]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: with another number of items the best matches may be others
  useEffect(() => {
    if (terms === '') return;
    setDidSelectValue(false);
    resultList?.current?.scrollToOffset({ offset: 0, animated: false });
  }, [terms, list.length, resultList]);

  return {
    filteredList,
    /** Whether `filteredList` is what a search found: it follows the typing when that pauses. */
    isFiltered: terms !== '',
    searchTerms,
    setSearchTerms,
    clearSearch() {
      setSearchTerms('');
      if (!didSelectValue && terms !== '') {
        EventTrackingService.track('ExerciseList-SearchList-Missed', { searchTerms: terms });
      }
    },
    setDidSelectValue,
  };
}
