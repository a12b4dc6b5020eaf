/*
 * Runs `useForm` in a real store with a made-up server, and follows a form through its attempts:
 * held up by its own rules, refused, sent, and left before the answer. What reaches the server,
 * the alerts and the store's feedback are checked separately, since a failure takes a different
 * way depending on whether the form is still shown.
 */
import { act, renderHook } from '@testing-library/react';
import { Provider } from 'react-redux';
import { getState, getStore } from '@/app/store';
import type { Failure } from '@/core/server/ask';
import { alerts } from '@/platform/windows/dialog';
import { required, useForm } from './useForm';

const refused = (fields: Record<string, string>): Failure => ({
  reason: 'refused',
  status: 400,
  message: Object.values(fields)[0],
  fields,
});

/**
 * Each sending takes the next of `answers`; once they are used up it succeeds. `sent` records what
 * went out, even if it was then refused.
 */
function open(answers: { error?: Failure }[]) {
  const sent: object[] = [];
  const onSent = jest.fn();
  const { result, unmount } = renderHook(
    () =>
      useForm({
        initial: { name: '', email: '' },
        rules: { name: required, email: required },
        serverNames: { name: 'full_name' },
        send: async (values) => {
          sent.push(values);
          return answers.shift() ?? {};
        },
        onSent,
        failureTitle: 'Not Created',
      }),
    { wrapper: ({ children }) => <Provider store={getStore()}>{children}</Provider> },
  );
  return { form: result, sent, onSent, unmount };
}

test('nothing is wrong before the first attempt, and nothing incomplete is sent', async () => {
  const { form, sent } = open([]);
  expect(form.current.field('name').hasError).toBe(false);
  await act(() => form.current.submit());
  expect(form.current.field('name')).toMatchObject({ hasError: true, errorText: 'Missing required entry' });
  // Only the first wrong field gets the attention, and again with each attempt.
  expect([form.current.attentionTo('name'), form.current.attentionTo('email')]).toEqual([1, 0]);
  // The number has to change although the mistake is the same: `useAttention` acts on a change
  // only.
  await act(() => form.current.submit());
  expect(form.current.attentionTo('name')).toBe(2);
  expect(sent).toEqual([]);
});

test('each message of the server is seen, what was typed stays, and a double tap sends once', async () => {
  const { form, sent, onSent } = open([
    { error: refused({ email: 'Already in use', full_name: 'Too long', height: 'Too tall' }) },
    {},
  ]);
  // Both values hold though they are set within one render, because `set` builds on the current
  // state.
  act(() => {
    form.current.set('name', 'Sam');
    form.current.set('email', 'sam@example.com');
  });
  await act(async () => {
    // Both calls come from the same render, where `isSending` is still false; only the ref stops
    // the second.
    await Promise.all([form.current.submit(), form.current.submit()]);
  });
  expect(sent).toEqual([{ name: 'Sam', email: 'sam@example.com' }]);
  expect(form.current.errorOf('email')).toBe('Already in use');
  expect(form.current.errorOf('name')).toBe('Too long');
  // No field is called `height`, so its message goes to the alert, without those already shown at
  // fields.
  expect(alerts.current()).toMatchObject({ title: 'Not Created', message: 'Too tall' });

  act(() => form.current.set('email', 'sam2@example.com'));
  expect(form.current.errorOf('email')).toBeUndefined();
  expect(form.current.errorOf('name')).toBe('Too long');
  await act(() => form.current.submit());
  expect(onSent).toHaveBeenCalledWith({ name: 'Sam', email: 'sam2@example.com' });
});

test('an answer that comes after the person has left leads nowhere, and a failure is told in passing', async () => {
  // The failure comes last because it fills `userFeedback`, which is expected to be empty in both
  // rounds.
  for (const answer of [{}, { error: refused({ email: 'Already in use' }) }]) {
    const { form, onSent, unmount } = open([answer]);
    act(() => {
      form.current.set('name', 'Sam');
      form.current.set('email', 'sam@example.com');
    });
    const alert = alerts.current();
    expect(getState().userFeedback).toBeNull();
    const sending = form.current.submit();
    // `submit` is still waiting for its answer here, so it finds the form gone when it goes on.
    unmount();
    await act(() => sending);
    expect(onSent).not.toHaveBeenCalled();
    expect(alerts.current()).toBe(alert);
  }
  expect(getState().userFeedback).toMatchObject({ title: 'Not Created', message: 'Already in use' });
});
