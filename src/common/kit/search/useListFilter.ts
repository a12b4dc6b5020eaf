import { type RefObject, useEffect, useState } from 'react';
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
  const [result, setResult] = useState({ terms, count: list.length, items: list });

  // An item that changes in place leaves the results as they are: rows must not move under the finger.
  if (result.terms !== terms || result.count !== list.length) {
    setResult({ terms, count: list.length, items: searchList(terms, list) });
  }

  useEffect(() => {
    if (result.terms === '') return;
    setDidSelectValue(false);
    resultList?.current?.scrollToOffset({ offset: 0, animated: false });
  }, [result, resultList]);

  return {
    filteredList: terms === '' ? list : result.items,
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
