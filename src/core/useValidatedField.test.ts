/*
 * Follows one field, checked by the form manager's validator, through a series of edits and reads
 * validity and message after each.
 */
import { act, renderHook } from '@testing-library/react';
import { useFormManager } from './useFormManager';
import { useValidatedField } from './useValidatedField';

test('a field is checked when it is shown and at each change, and a form may overrule the result', () => {
  // The validator is one module-level function. A new one at each render would rerun the check and
  // undo `setIsValid(false)`.
  const { result } = renderHook(() => useValidatedField(useFormManager().notNullValidator, 'sam'));
  const [, setValue, , setIsValid] = result.current;
  const verdict = () => [result.current[2], result.current[4]];
  expect(verdict()).toEqual([true, null]);
  act(() => setValue(''));
  expect(verdict()).toEqual([false, 'Missing required entry']);
  // A blank is a non-empty string, hence truthy, and passes.
  act(() => setValue(' '));
  expect(verdict()).toEqual([true, null]);
  act(() => setIsValid(false));
  expect(verdict()).toEqual([false, null]);
  act(() => setValue('sam'));
  expect(verdict()).toEqual([true, null]);
});
