/*
 * Composes the name of the shown page from the store and speaks it when the page changes.
 */
import { useEffect, useRef } from 'react';
import type { RootState } from '@/app/store';
import { useAppSelector } from '@/core/hooks';
import { type LoggingPage, selectLoggingPage, selectLoggingPages } from '@/logging/openSession';
import { say } from '@/platform/text/say';
import { find } from '@/training/lookup';

const TITLES = { survey: 'Readiness Survey', instructions: 'Coach Instructions', end: 'End of the session' };

/**
 * Instructions as the second of five pages give "Coach Instructions, page 2 of 5". Without a page
 * the name is empty.
 */
function selectPageName(state: RootState) {
  const page = selectLoggingPage(state);
  if (page === undefined) return '';
  const title = typeof page === 'number' ? find(state.training.blockLookup, page)?.title : TITLES[page];
  const pages = selectLoggingPages(state);
  return `${title}, page ${pages.indexOf(page) + 1} of ${pages.length}`;
}

/** Has a screen reader say which page has come when it changes. The first page is read out with the screen. */
export function useSaidPage(page: LoggingPage | undefined) {
  const name = useAppSelector(selectPageName);
  const last = useRef(page);
  // This also runs when only the name changes, for instance because a page was added. The last
  // page is then the same, so nothing is said.
  useEffect(() => {
    if (last.current !== undefined && page !== undefined && last.current !== page) say(name);
    last.current = page;
  }, [page, name]);
}
