/*
 * Checks the three outcomes of the long-term hook: the period's own records, the last scored ones
 * before its end, or the sample. Each row hands the fake server its answers, renders the hook on
 * the real store and compares a digest of what comes back.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { type LongTermTrends, READINESS_KEYS } from '@/analytics/api';
import { fakeServer } from '@/app/fakeServer';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { useLongTermTrends } from './useTrends';

const server = fakeServer();

const hasReadiness = ({ records }: LongTermTrends) =>
  records.some(({ readiness }) => readiness.value !== undefined);

/**
 * Without a value the day exists but has no score, which sends the hook looking further back.
 */
const dayWith = (date: string, value?: number) => ({
  date,
  ...Object.fromEntries(READINESS_KEYS.map((key) => [key, { value }])),
});

const JUNE = { startDate: '2026-06-01', endDate: '2026-06-30' };

// Each row has its own user, because the rows share one store and its cached answers would
// otherwise serve the next row.
test.each([
  [
    'its own scores, when there are any',
    1,
    [dayWith('2026-06-05', 0.4)],
    [],
    { isDimmed: false, first: '2026-06-05' },
  ],
  [
    'the last ones before it, dimmed',
    2,
    [dayWith('2026-06-05')],
    [dayWith('2026-03-01', 0.2), dayWith('2026-03-03', 0.4), dayWith('2026-06-05')],
    { isDimmed: true, first: '2026-03-01', last: '2026-03-03' },
  ],
  ['a sample, when there never was one', 3, [], [], { isDimmed: true, count: 30 }],
])('a period shows %s', async (_case, userId, inPeriod, ofAllTime, expected) => {
  // The first body is for June, the second for the request that reaches back; the first row never
  // gets to that one.
  server.answer(
    'GET v5/monitoring/trends/longTerm',
    { body: { records: inPeriod } },
    { body: { records: ofAllTime } },
  );
  const { result } = renderHook(() => useLongTermTrends({ ...JUNE, userId }, hasReadiness), {
    wrapper: ({ children }) => (
      <Provider store={serverDataStore} context={ServerDataContext}>
        {children}
      </Provider>
    ),
  });
  // While the second request is under way `trends` is still undefined, so this waits for the final
  // choice.
  await waitFor(() => expect(result.current.trends).toBeDefined());
  const records = result.current.trends?.records ?? [];
  expect({
    isDimmed: result.current.isDimmed ?? false,
    first: records[0].date,
    last: records.at(-1)?.date,
    count: records.length,
  }).toMatchObject(expected);
});
