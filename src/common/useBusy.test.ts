/*
 * Checks that a change under way blocks a second one, and that its failure reaches the caller and
 * frees the hook again.
 */
import { act, renderHook } from '@testing-library/react';
import { useBusy } from './useBusy';

test('two taps that come before the button is drawn anew change one thing, and a failed change lets the next one run', async () => {
  const { result } = renderHook(useBusy);
  const change = jest.fn().mockRejectedValueOnce(new Error('Lost')).mockResolvedValue(undefined);
  // Both taps use the function of the same drawing, whose `isBusy` is still false, so only the ref
  // can stop the second.
  const { run } = result.current;
  await act(async () => {
    const first = run(change);
    await run(change);
    await expect(first).rejects.toThrow('Lost');
  });
  expect(change).toHaveBeenCalledTimes(1);
  expect(result.current.isBusy).toBe(false);
  await act(() => result.current.run(change));
  expect(change).toHaveBeenCalledTimes(2);
});
