/*
 * Lets the person pick a theme and, behind a feature flag, turn streaks on the calendar on or off.
 * The theme switches change only local state; "Set Theme" becomes pressable once that differs from
 * what the app runs with, and a confirmed alert then stores the choice and restarts the app. The
 * streaks switch skips this path and calls its handler at once.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { Switch } from '@/common/kit/buttons/Switch';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS, currentTheme, isUsingSystemTheme, systemTheme, ThemeManager } from '@/common/kit/look/theme';
import { Typography } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppDispatch } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { showAlert } from '@/platform/windows/dialog';
import { useAltivoSettings } from './useAltivoSettings';

/** The look of the app, and what the calendar shows. */
export function AppSettings() {
  // Starts from the running theme and holds the last one tried. It keeps its value while
  // isAutomatic is true, so turning Automatic off again brings that theme's switch back on.
  const [theme, setTheme] = useState(currentTheme);
  const [isAutomatic, setIsAutomatic] = useState(isUsingSystemTheme);
  const isOn = useFeatureFlag();
  const dispatch = useAppDispatch();
  const { altivoAccess } = useCurrentUser();
  const { handleStreaksToggle } = useAltivoSettings();
  // The phone's setting counts, whichever theme was tried before.
  const hasChanged = isAutomatic !== isUsingSystemTheme || (!isAutomatic && theme !== currentTheme);

  // Returns the handler for one theme's switch. Turning it on selects that theme and ends
  // automatic mode; turning it off goes to automatic, so one of the three switches is on at any
  // time. Example: switching Dark off keeps theme at 'dark' but sets isAutomatic to true, and both
  // theme switches show off.
  const choose = (chosen: typeof theme) => (isChosen: boolean) => {
    setTheme(chosen);
    setIsAutomatic(!isChosen);
  };

  async function apply() {
    const selected = isAutomatic ? 'system' : theme;
    // Tracked before the theme is set, because the restart ends whatever would follow.
    EventTrackingService.track(SEGMENT_EVENTS['AppSettings-Theme-Selected'].key, { selected, systemTheme });
    // The app starts again: what was logged a moment ago has to be on the device.
    await dispatch((_dispatch, _getState, { writeNow }) => writeNow());
    // isAutomatic has to be asked first: theme may still hold a value tried earlier, which must
    // not win over the phone's setting.
    if (isAutomatic) await ThemeManager.setSystemTheme();
    else if (theme === 'dark') await ThemeManager.setDarkTheme();
    else await ThemeManager.setLightTheme();
  }
  // apply runs only from the confirming button, so declining leaves the switches as chosen and the
  // button still enabled.
  const ask = () =>
    showAlert('Apply Theme?', 'Applying changes will restart your app.', [
      { text: 'Never mind', style: 'cancel' },
      { text: 'Yep!', onPress: apply },
    ]);

  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <SwitchRow
        title="Automatic — Follow phone setting"
        value={isAutomatic}
        onValueChange={setIsAutomatic}
      />
      <SwitchRow
        title="Light Mode"
        value={theme === 'light' && !isAutomatic}
        onValueChange={choose('light')}
      />
      <SwitchRow title="Dark Mode" value={theme === 'dark' && !isAutomatic} onValueChange={choose('dark')} />
      <PrimaryButton text="Set Theme" disabled={!hasChanged} onPress={ask} style={styles.button} />
      {isOn(FEATURES.MOBILE_STREAKS_V1) && (
        <SwitchRow
          title="Show Streaks On Calendar"
          value={altivoAccess?.settings?.isStreaksEnabled ?? false}
          onValueChange={handleStreaksToggle}
        />
      )}
    </ScrollView>
  );
}

type SwitchRowProps = { title: string; value: boolean; onValueChange: (value: boolean) => void };

/**
 * The title is passed to the switch as well, since the text beside it isn't linked to it for
 * screen readers.
 */
const SwitchRow = ({ title, ...props }: SwitchRowProps) => (
  <View style={styles.row}>
    <Paragraph maxFontSizeMultiplier={2} style={[Typography.bold700, styles.title]}>
      {title}
    </Paragraph>
    <Switch aria-label={title} {...props} />
  </View>
);

/**
 * The title may shrink, so a long or enlarged one wraps instead of pushing the switch out of the
 * row.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  content: { padding: 2 * PADDING_INCREMENT },
  row: { ...Layout.rowRowSpaceBetween, minHeight: 56, gap: 2 * PADDING_INCREMENT },
  title: { flexShrink: 1 },
  button: { alignSelf: 'center', marginBottom: 4 * PADDING_INCREMENT },
});
