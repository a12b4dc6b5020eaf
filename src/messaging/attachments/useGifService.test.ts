/*
 * Takes the hook through four searches with a replaced `fetch` and fake timers, and compares its
 * state and number of GIFs after each.
 */
import { act, renderHook } from '@testing-library/react';
import { useGifService } from './useGifService';

jest.mock('@/core/logger');

const found = { results: [{ title: 'Snatch', media: [{ gif: { url: 'https://example.com/1.gif' } }] }] };

test('a service that never answers or answers nonsense is said to be down, and what it found before stays', async () => {
  jest.useFakeTimers();
  // Handed out in the order of the calls. `undefined` stands for a request that stays open until
  // its signal aborts it.
  const answers = [undefined, { error: 'Too many calls' }, found, undefined];
  globalThis.fetch = (_, { signal } = {}) => {
    const answer = answers.shift();
    if (answer) return Promise.resolve(Response.json(answer));
    return new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason)));
  };
  const { result } = renderHook(useGifService);
  const seen = () => [result.current.state, result.current.gifs.length];
  expect(seen()).toEqual(['searching', 0]);
  // Moves the fake clock far enough for the hook to give up on the silent request.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(seen()).toEqual(['failed', 0]);
  await act(async () => result.current.retry());
  expect(seen()).toEqual(['failed', 0]);
  await act(async () => result.current.retry());
  expect(seen()).toEqual(['done', 1]);
  // New terms start the fourth search, whose request again stays open.
  await act(async () => result.current.setSearchTerms('clean'));
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(seen()).toEqual(['failed', 1]);
});
