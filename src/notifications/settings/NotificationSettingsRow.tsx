import { StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { NotificationSettingEntry } from '../api';
import { NotificationSettingsRowTemplate } from './NotificationSettingsRowTemplate';
import { NotificationSettingToggle } from './NotificationSettingToggle';
import type { SettingSwitches } from './useSettingSwitches';

type NotificationSettingsRowProps = { setting: NotificationSettingEntry; switches: SettingSwitches };

/** One kind of notification. */
export const NotificationSettingsRow = ({
  setting: { title, push, email },
  switches,
}: NotificationSettingsRowProps) => (
  <NotificationSettingsRowTemplate
    rowStyles={styles.row}
    firstColumn={<Paragraph maxFontSizeMultiplier={2}>{title}</Paragraph>}
    secondColumn={
      <NotificationSettingToggle
        aria-label={`${title} as push`}
        checked={switches.isOn(push.key)}
        onPress={(enabled) => switches.turnOne('push', push.key, enabled)}
      />
    }
    thirdColumn={
      <NotificationSettingToggle
        aria-label={`${title} as email`}
        checked={switches.isOn(email.key)}
        onPress={(enabled) => switches.turnOne('email', email.key, enabled)}
      />
    }
  />
);

const styles = StyleSheet.create({
  row: { paddingVertical: 24, borderBottomWidth: 1, borderBottomColor: COLORS.LIGHT_GRAY },
});
