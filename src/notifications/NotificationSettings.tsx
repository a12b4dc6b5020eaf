import { ScrollView, StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { LoadingState } from '@/common/kit/screens/LoadingState';
import { useNotificationSettingsQuery } from './api';
import { NotificationSettingsAllRow } from './settings/NotificationSettingsAllRow';
import { NotificationSettingsPushManager } from './settings/NotificationSettingsPushManager';
import { NotificationSettingsRow } from './settings/NotificationSettingsRow';
import { NotificationSettingsHeader } from './settings/NotificationSettingsRowTemplate';
import { useSettingSwitches } from './settings/useSettingSwitches';

/** For each kind of notification whether it comes as a push, as an e-mail, or only in the list. */
export function NotificationSettings() {
  const { data: settings, error, refetch } = useNotificationSettingsQuery();
  const switches = useSettingSwitches(settings);
  if (!settings) {
    return error ? <LoadFailed what="Settings" error={error} retry={refetch} /> : <LoadingState />;
  }
  return (
    <View style={styles.screen}>
      <NotificationSettingsPushManager isSomePushOn={switches.isSomePushOn} />
      <ScrollView contentContainerStyle={styles.content}>
        <NotificationSettingsHeader />
        <NotificationSettingsAllRow switches={switches} />
        <View style={styles.separator} />
        {settings.map((setting) => (
          <NotificationSettingsRow key={setting.title} setting={setting} switches={switches} />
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
