import { act, renderHook } from '@testing-library/react';
import { useKeyboardTimeEntry } from './useKeyboardTimeEntry';

/** "m", "s" and "c" tap the minutes, seconds and hundredths, "S" takes the keyboard's focus there, "<" deletes. */
test.each([
  [0, '123', [60, 720]], // a full field takes no more
  [0, '12s30c5', [60, 720, 723, 750, 750.05]],
  [330, '2', [150]], // the first digit replaces
  [95.5, 's75', [67.5, 135.5]], // no field ends at 59
  [3725, 'm0', [3605]],
  [0, 'm05', [300]],
  [2820, 'm<', [0]],
  [0, '47<<<', [240, 2820, 240, 0]],
  [75, 'S45', [64, 105]],
  [75, 'S<', [60]],
])('from %d seconds, "%s" is told as %j', (start, keys, told) => {
  const times: number[] = [];
  const { result } = renderHook(() => useKeyboardTimeEntry(start, (seconds) => times.push(seconds)));
  for (const key of keys) {
    act(() => {
      const { enterValue, deleteValue, setFocus, setReached } = result.current;
      if (key === 'm') setFocus('minutes');
      else if (key === 's') setFocus('seconds');
      else if (key === 'c') setFocus('centiseconds');
      else if (key === 'S') setReached('seconds');
      else if (key === '<') deleteValue();
      else enterValue(Number(key));
    });
  }
  expect(times).toEqual(told);
});
