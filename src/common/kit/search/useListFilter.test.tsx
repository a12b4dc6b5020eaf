/*
 * Runs `useListFilter` without a list on screen: fake timers control the pause after typing, and a
 * fake handle records the scrolling. Every test starts from `openList`, whose `type` enters a text
 * and lets the pause run out, so the results can be read right after it.
 */
import { act, renderHook } from '@testing-library/react';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { useListFilter } from './useListFilter';

const track = jest.spyOn(EventTrackingService, 'track').mockReturnValue(true);

beforeEach(() => {
  jest.useFakeTimers();
  // The spy is shared by the whole file, so calls counted in one test would carry over to the
  // next.
  track.mockClear();
});
afterEach(() => jest.useRealTimers());

const squat = { title: 'Back Squat' };
const row = { title: 'Barbell Row' };

function openList(list = [squat, row]) {
  const scrollToOffset = jest.fn();
  const handle = { current: { scrollToOffset } };
  const { result, rerender } = renderHook((items) => useListFilter(items, handle), { initialProps: list });
  const type = (text: string) => {
    // Needs an `act` of its own: the new text has to be rendered before the clock moves, or its
    // wait would not have begun.
    act(() => result.current.setSearchTerms(text));
    act(() => jest.advanceTimersByTime(300));
  };
  return { result, rerender, type, scrollToOffset };
}

test('searches once the typing pauses, and shows the results from their top', () => {
  const { result, type, scrollToOffset } = openList();
  act(() => result.current.setSearchTerms('squ'));
  // One millisecond short of the pause: the text has changed already, the list has not.
  act(() => jest.advanceTimersByTime(299));
  expect(result.current).toMatchObject({ searchTerms: 'squ', filteredList: [squat, row] });
  expect(scrollToOffset).not.toHaveBeenCalled();

  type('squat');
  expect(result.current.filteredList).toEqual([squat]);
  expect(scrollToOffset).toHaveBeenCalledTimes(1);
});

test('results follow the items, and stay where they are unless there are more or fewer', () => {
  const { result, rerender, type, scrollToOffset } = openList();
  type('squat');
  const renamed = { title: 'Front Squat' };
  // Still one result, so the count of scrolls stays at 1; the added jump below makes it two
  // results and brings the second scroll.
  rerender([renamed, row]);
  expect(result.current.filteredList).toEqual([renamed]);
  expect(scrollToOffset).toHaveBeenCalledTimes(1);

  const jump = { title: 'Squat Jump' };
  rerender([renamed, row, jump]);
  expect(result.current.filteredList).toEqual([renamed, jump]);
  expect(scrollToOffset).toHaveBeenCalledTimes(2);
});

test('a search that led to no choice is reported when it is cleared', () => {
  const { result, type } = openList();
  type('sled');
  act(() => result.current.clearSearch());
  expect(track).toHaveBeenCalledWith('ExerciseList-SearchList-Missed', { searchTerms: 'sled' });
  act(() => jest.advanceTimersByTime(300));
  expect(result.current).toMatchObject({ searchTerms: '', filteredList: [squat, row] });

  type('row');
  act(() => result.current.setDidSelectValue(true));
  act(() => result.current.clearSearch());
  // Still the one call from "sled": a choice was made after "row", so clearing that search reports
  // nothing.
  expect(track).toHaveBeenCalledTimes(1);
});
