/*
 * Displays the address of the current server and switches between alpha and production through an
 * action sheet. The `ConfigurationManager` singleton holds the real setting, and the component
 * keeps what it last read from it in state for display. A choice runs `beforeChange`, then the
 * switch, then `onChange`, and callers rely on that order.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { ActionSheetStyles, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { ConfigurationManager } from '@/core/server/environments';
import { showActionSheet } from '@/platform/windows/actionSheet';

const manager = ConfigurationManager.getInstance();

/**
 * The order of `options` is a contract with `choose`, which takes 0 for alpha and 1 for
 * production. An option put in front would shift both, and `cancelButtonIndex` with them.
 */
const SHEET = {
  title: 'Choose API Environment',
  options: ['ALPHA', 'PRODUCTION', 'CANCEL'],
  cancelButtonIndex: 2,
  showSeparators: true,
  containerStyle: ActionSheetStyles.container,
  titleTextStyle: ActionSheetStyles.titleTextStyle,
  textStyle: ActionSheetStyles.textStyle,
};

type EnvironmentPickerProps = {
  /** Runs while the app still talks to the former server: the last calls to it go out here. */
  beforeChange?: () => void;
  /**
   * Runs last, when the manager already points to the chosen server.
   */
  onChange?: () => void;
};

/** Shows the server that the app talks to, and lets a tester choose another. */
export function EnvironmentPicker({ beforeChange, onChange }: EnvironmentPickerProps) {
  const [{ api }, setConfiguration] = useState(manager.getConfiguration());
  const choose = () =>
    showActionSheet(SHEET, (choice) => {
      // Lets only the two servers through. Cancelling gives 2 and ends here, before `beforeChange`
      // could log anybody out.
      if (choice !== 0 && choice !== 1) return;
      // Has to stay ahead of the switch: the sign-out passed in here may still send calls, and
      // they must reach the server that knows the session.
      beforeChange?.();
      if (choice === 0) manager.setAlpha();
      else manager.setProduction();
      // A change inside the manager does not make React render, so the new configuration goes into
      // state for the displayed address to follow.
      setConfiguration(manager.getConfiguration());
      onChange?.();
    });
  return (
    <SafeAreaView edges={['left', 'right', 'bottom']} style={styles.screen}>
      <Paragraph style={styles.heading}>Current API Configuration:</Paragraph>
      <Paragraph>{api}</Paragraph>
      <Paragraph style={styles.heading}>How This Works</Paragraph>
      <Paragraph>
        Each server has accounts of its own, so changing it logs you out. What you have not sent waits for
        your next login there.
      </Paragraph>
      <View style={styles.space} />
      <PrimaryButton text="Change Configuration" onPress={choose} />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, padding: 2 * PADDING_INCREMENT, backgroundColor: COLORS.WHITE },
  heading: { marginTop: 2 * PADDING_INCREMENT, fontWeight: 'bold' },
  space: { flex: 1 },
});
