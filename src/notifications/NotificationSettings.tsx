/*
 * Shows a switch per channel for each kind of notification, with a row on top that turns all of
 * them. The settings come from the query, while useSettingSwitches says what each switch shows and
 * carries out each turn.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { useNotificationSettingsQuery } from './api';
import { NotificationSettingsPushManager } from './settings/NotificationSettingsPushManager';
import { NotificationSettingsHeader, NotificationSettingsRow } from './settings/NotificationSettingsRow';
import { useSettingSwitches } from './settings/useSettingSwitches';

/** For each kind of notification whether it comes as a push, as an e-mail, or only in the list. */
export function NotificationSettings() {
  const { data: settings, error, refetch } = useNotificationSettingsQuery();
  // Called before the early return, since hooks must run in the same order on every render; it
  // therefore has to accept settings that are still undefined.
  const switches = useSettingSwitches(settings);
  // The error is shown only while there are no settings at all; once loaded, they stay on the
  // screen even if a later request fails.
  if (!settings) {
    return error ? <LoadFailed what="Settings" error={error} retry={refetch} /> : <LoadingState />;
  }
  // The rows name a channel, and the setting's entry for it supplies the state and the key under
  // which the server knows it.
  return (
    <View style={styles.screen}>
      <NotificationSettingsPushManager isSomePushOn={switches.isSomeOn('push')} />
      <ScrollView contentContainerStyle={styles.content}>
        <NotificationSettingsHeader />
        <NotificationSettingsRow title="All notifications" isOn={switches.isAllOn} turn={switches.turnAll} />
        <View style={styles.separator} />
        {settings.map((setting) => (
          <NotificationSettingsRow
            key={setting.title}
            title={setting.title}
            isOn={(channel) => switches.isOn(setting[channel])}
            turn={(channel, enabled) => switches.turnOne(setting[channel].key, enabled)}
            isInList
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  content: { paddingVertical: 32 },
  separator: { height: 16, backgroundColor: COLORS.BACKGROUND },
});
