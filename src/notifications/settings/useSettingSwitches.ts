import { useRef, useState } from 'react';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import type { Answer } from '@/core/server/ask';
import { outdate, serverDataStore } from '@/core/server/serverData';
import {
  type NotificationSettingEntry,
  notificationData,
  setAllNotificationSettings,
  setNotificationSetting,
} from '../api';

export type Channel = 'email' | 'push';

/** What the server has been told last of a channel. */
const store = (channel: Channel, enabled: boolean, key?: string) =>
  serverDataStore.dispatch(
    notificationData.util.updateQueryData('notificationSettings', undefined, (settings) => {
      for (const setting of settings) {
        if (key === undefined || setting[channel].key === key) setting[channel].enabled = enabled;
      }
    }),
  );

/**
 * The switches of the settings: they turn at once, their calls go out one after the other, and one that is refused
 * goes back and says so.
 */
export function useSettingSwitches(
  settings: NotificationSettingEntry[] = [],
  setAll: typeof setAllNotificationSettings = setAllNotificationSettings,
) {
  const dispatch = useAppDispatch();
  /** By key, the last tap whose call has no answer yet. */
  const [turned, setTurned] = useState<{ [key: string]: { enabled: boolean } }>({});
  const lastCall = useRef<Promise<unknown>>(Promise.resolve());

  const keysOf = (channel: Channel) => settings.map((setting) => setting[channel].key);
  const stored = Object.fromEntries(
    settings.flatMap(({ email, push }) => [email, push].map(({ key, enabled }) => [key, enabled])),
  );
  const isOn = (key: string) => turned[key]?.enabled ?? stored[key] ?? false;

  function turn(keys: string[], enabled: boolean, call: () => Promise<Answer<object>>, keep: () => void) {
    const tap = { enabled };
    setTurned((current) => ({ ...current, ...Object.fromEntries(keys.map((key) => [key, tap])) }));
    lastCall.current = lastCall.current.then(async () => {
      const { error } = await call();
      if (error) {
        dispatch(reportFailure('Setting Not Changed', error));
        // It may have been changed all the same, and only the answer was lost.
        outdate('NotificationSettings');
      } else keep();
      // A later tap may have turned it again.
      setTurned((current) => Object.fromEntries(Object.entries(current).filter(([, last]) => last !== tap)));
    });
  }

  return {
    isOn,
    isAllOn: (channel: Channel) => keysOf(channel).every(isOn),
    isSomeOn: (channel: Channel) => keysOf(channel).some(isOn),
    isSomePushOn: keysOf('push').some(isOn),
    turnOne: (channel: Channel, key: string, enabled: boolean) =>
      turn(
        [key],
        enabled,
        () => setNotificationSetting(key, enabled),
        () => store(channel, enabled, key),
      ),
    turnAll: (channel: Channel, enabled: boolean) =>
      turn(
        keysOf(channel),
        enabled,
        () => setAll(channel, enabled),
        () => store(channel, enabled),
      ),
  };
}

export type SettingSwitches = ReturnType<typeof useSettingSwitches>;
