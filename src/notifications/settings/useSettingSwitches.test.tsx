/*
 * Plays one long story of taps, lists and answers against a fake server, with the hook fed by the
 * real query. Its steps build on one another: what the server was last told to answer decides what
 * later lists say, and the taps held by the hook lie over that. A stub navigation captures the
 * hook's listener, so that the test can bring the person back to the screen.
 */
import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { act, renderHook, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { outdate, ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { useNotificationSettingsQuery } from '../api';
import { useSettingSwitches } from './useSettingSwitches';

test('a switch stays as it was tapped last, whatever list arrives, and a refused tap is taken back', async () => {
  const server = fakeServer();
  // With a single setting in the list, `isAllOn('push')` is simply the state of `reply_push`.
  const answerList = (enabled: boolean) =>
    server.answer('GET v5/notifications/settings', {
      body: [
        { title: 'Replies', push: { key: 'reply_push', enabled }, email: { key: 'reply_email', enabled } },
      ],
    });
  answerList(true);
  let comeBack = () => {};
  const screen = {
    addListener(_event: string, listener: () => void) {
      comeBack = listener;
      return () => {};
    },
  };
  signIn({ id: 12, session_id: 'token' });
  const { result } = renderHook(() => useSettingSwitches(useNotificationSettingsQuery().data), {
    wrapper: ({ children }) => (
      <NavigationContext value={screen as unknown as NavigationProp<ParamListBase>}>
        <Provider store={getStore()}>
          <Provider store={serverDataStore} context={ServerDataContext}>
            {children}
          </Provider>
        </Provider>
      </NavigationContext>
    ),
  });
  const isOn = () => result.current.isAllOn('push');
  const tap = (enabled: boolean) => {
    act(() => result.current.turnOne('reply_push', enabled));
    // Checked right after the tap, with no waiting for the server: the switch has to turn at once.
    expect(isOn()).toBe(enabled);
  };
  await waitFor(() => expect(isOn()).toBe(true));

  const last = Promise.withResolvers<void>();
  // One answer per call, in order: the first two taps go through, the third is held until `last`
  // resolves, and the fourth, further down, is refused.
  server.answer('PUT v5/notifications/settings', {}, {}, { after: last.promise }, { status: 500 });
  for (const enabled of [false, true, false]) tap(enabled);
  await waitFor(() => expect(server.callsOf('PUT v5/notifications/settings')).toHaveLength(3));
  expect(isOn()).toBe(false);
  // Counted before the third answer is released, so that the wait below ends only with a list
  // asked for after it.
  const earlierLists = server.callsOf('GET v5/notifications/settings').length;
  await act(async () => last.resolve());
  await waitFor(() =>
    expect(server.callsOf('GET v5/notifications/settings').length).toBeGreaterThan(earlierLists),
  );
  // The new list says the same as the first one, as if it had been asked for before the taps: the taps count.
  expect(isOn()).toBe(false);

  // The list now says off, which makes the refusal visible: the tap shows on, then its removal
  // uncovers the off of the list.
  answerList(false);
  tap(true);
  await waitFor(() => expect(isOn()).toBe(false));

  // The setting may have been changed on another device while the person was away.
  server.answer('PUT v5/notifications/settings', {});
  tap(false);
  answerList(true);
  // A fresh list alone does not move the switch, since the tap still lies over it; the focus
  // listener called next clears the taps.
  await act(async () => outdate('NotificationSettings'));
  act(() => comeBack());
  await waitFor(() => expect(isOn()).toBe(true));
});
