/*
 * Checks that `dayIn` makes one formatter for a zone, whatever the case of its letters.
 */
import { dayIn } from './dates.ts';

test('a zone takes its memory once, however a caller writes it', () => {
  // Auckland is 13 hours ahead in January, so this is 01:00 on the 2nd there.
  const noon = Date.UTC(2026, 0, 1, 12) / 1000;
  const made = jest.spyOn(Intl, 'DateTimeFormat');
  for (const zone of ['Pacific/Auckland', 'pacific/auckland', 'PACIFIC/Auckland']) {
    expect(dayIn(zone, noon)).toBe('2026-01-02');
  }
  expect(made).toHaveBeenCalledTimes(1);
  made.mockRestore();
});
