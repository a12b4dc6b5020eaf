import { act, renderHook } from '@testing-library/react';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { useListFilter } from './useListFilter';

const track = jest.spyOn(EventTrackingService, 'track').mockReturnValue(true);

beforeEach(() => {
  jest.useFakeTimers();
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
    act(() => result.current.setSearchTerms(text));
    act(() => jest.advanceTimersByTime(300));
  };
  return { result, rerender, type, scrollToOffset };
}

test('searches once the typing pauses, and shows the results from their top', () => {
  const { result, type, scrollToOffset } = openList();
  act(() => result.current.setSearchTerms('squ'));
  act(() => jest.advanceTimersByTime(299));
  expect(result.current).toMatchObject({ searchTerms: 'squ', filteredList: [squat, row] });
  expect(scrollToOffset).not.toHaveBeenCalled();

  type('squat');
  expect(result.current.filteredList).toEqual([squat]);
  expect(scrollToOffset).toHaveBeenCalledTimes(1);
});

test('results stay under the finger while items change, and take in new ones', () => {
  const { result, rerender, type } = openList();
  type('squat');
  rerender([{ title: 'Front Squat' }, row]);
  expect(result.current.filteredList).toEqual([squat]);

  const jump = { title: 'Squat Jump' };
  rerender([squat, row, jump]);
  expect(result.current.filteredList).toEqual([squat, jump]);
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
  expect(track).toHaveBeenCalledTimes(1);
});
