/*
 * Draws a table of settings, a header and its rows, with the columns taken from one `CHANNELS`
 * map: the header shows its values, the rows go through its keys. The rows hold no state. They ask
 * `isOn` for each channel while rendering and pass the wanted value to `turn` on a tap, so the
 * caller has to render again with a new `isOn` for a switch to move.
 */
import { StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { HapticGenerator } from '@/platform/touch/haptics';
import { TouchArea } from '@/platform/touch/TouchArea';
import type { Channel } from './useSettingSwitches';

/**
 * The order here is the order of the columns in header and rows alike. The rows cast the keys to
 * `Channel`, so the compiler does not notice a key that is no channel.
 */
const CHANNELS = { push: 'Push', email: 'Email' };

type NotificationSettingsRowProps = {
  /**
   * In a list it wraps over as many lines as it needs; otherwise it stays on one line and shrinks
   * to fit.
   */
  title: string;
  isOn: (channel: Channel) => boolean;
  turn: (channel: Channel, enabled: boolean) => void;
  /** Other rows of the same kind follow. */
  isInList?: boolean;
};

/** One kind of notification, or all of them, with a switch for each way that it comes. */
export const NotificationSettingsRow = ({ title, isOn, turn, isInList }: NotificationSettingsRowProps) => (
  <View style={[styles.row, styles.setting, isInList && styles.line]}>
    <Paragraph
      maxFontSizeMultiplier={2}
      numberOfLines={isInList ? undefined : 1}
      adjustsFontSizeToFit={!isInList}
      style={styles.title}
    >
      {title}
    </Paragraph>
    {(Object.keys(CHANNELS) as Channel[]).map((channel) => (
      <View key={channel} style={styles.channel}>
        <TouchArea
          role="switch"
          aria-label={`${title} as ${channel}`}
          aria-checked={isOn(channel)}
          reach={12}
          onPress={() => {
            HapticGenerator?.generate('impact');
            // Asks for the opposite of what is shown: with push on, a tap calls `turn('push',
            // false)`.
            turn(channel, !isOn(channel));
          }}
        >
          <Icon
            name={isOn(channel) ? 'check-circle' : 'circle-outline'}
            size={24}
            color={isOn(channel) ? COLORS.BLUE : COLORS.LIGHT_GRAY}
          />
        </TouchArea>
      </View>
    ))}
  </View>
);

export const NotificationSettingsHeader = () => (
  <View style={styles.row}>
    <Paragraph numberOfLines={1} style={[styles.title, styles.bold]}>
      Notification
    </Paragraph>
    {Object.values(CHANNELS).map((name) => (
      <View key={name} style={styles.channel}>
        <Paragraph numberOfLines={1} adjustsFontSizeToFit maxFontSizeMultiplier={1.1} style={styles.bold}>
          {name}
        </Paragraph>
      </View>
    ))}
  </View>
);

/**
 * Of the width left after padding and margin, the title takes five sevenths and each of the two
 * channels one, but no channel gets narrower than 56.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 17 },
  setting: { paddingVertical: 24 },
  line: { borderBottomWidth: 1, borderBottomColor: COLORS.LIGHT_GRAY },
  title: { flex: 5, marginRight: PADDING_INCREMENT },
  channel: { flex: 1, minWidth: 56, alignItems: 'center' },
  bold: { fontWeight: 'bold' },
});
