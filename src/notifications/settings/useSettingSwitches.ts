import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { reportFailure } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import type { Answer } from '@/core/server/ask';
import { outdate } from '@/core/server/serverData';
import { type NotificationSettingEntry, setAllNotificationSettings, setNotificationSetting } from '../api';

export type Channel = 'email' | 'push';

/**
 * The switches of the settings: they turn at once, their calls go out one after the other, and one that is refused
 * goes back and says so.
 */
export function useSettingSwitches(
  settings: NotificationSettingEntry[] = [],
  setAll: typeof setAllNotificationSettings = setAllNotificationSettings,
) {
  const dispatch = useAppDispatch();
  /**
   * What was tapped, by the key of the setting. Taps count until the person comes back to the screen: a list of settings
   * that was asked for before a tap may come after it.
   */
  const [taps, setTaps] = useState<{ [key: string]: { enabled: boolean } }>({});
  const navigation = useNavigation();
  useEffect(() => navigation.addListener('focus', () => setTaps({})), [navigation]);
  const lastCall = useRef<Promise<unknown>>(Promise.resolve());

  const of = (channel: Channel) => settings.map((setting) => setting[channel]);
  const isOn = ({ key, enabled }: { key: string; enabled: boolean }) => taps[key]?.enabled ?? enabled;

  function turn(keys: string[], enabled: boolean, call: () => Promise<Answer<object>>) {
    const tap = { enabled };
    setTaps((current) => ({ ...current, ...Object.fromEntries(keys.map((key) => [key, tap])) }));
    lastCall.current = lastCall.current.then(async () => {
      const { error } = await call();
      // After an error, too: the setting may have been changed all the same, and only the answer was lost.
      outdate('NotificationSettings');
      if (!error) return;
      dispatch(reportFailure('Setting Not Changed', error));
      setTaps((current) => Object.fromEntries(Object.entries(current).filter(([, last]) => last !== tap)));
    });
  }

  return {
    isOn,
    isAllOn: (channel: Channel) => of(channel).every(isOn),
    isSomeOn: (channel: Channel) => of(channel).some(isOn),
    turnOne: (key: string, enabled: boolean) =>
      turn([key], enabled, () => setNotificationSetting(key, enabled)),
    turnAll: (channel: Channel, enabled: boolean) =>
      turn(
        of(channel).map(({ key }) => key),
        enabled,
        () => setAll(channel, enabled),
      ),
  };
}
