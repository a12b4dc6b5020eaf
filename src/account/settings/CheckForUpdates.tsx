import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { LiveText } from '@/common/kit/text/LiveText';
import { whenKept } from '@/core/device/keepOnDevice';
import { useAppDispatch } from '@/core/hooks';
import { console } from '@/core/logger';
import { installUpdate, isUpdateThere, startUpdate, useIsInstalling } from '@/platform/device/updates';
import { showAlert } from '@/platform/windows/dialog';

const UP_TO_DATE_MS = 5000;
const RESTART_DELAY_MS = 2000;

const askToInstall = () =>
  new Promise<boolean>((resolve) =>
    showAlert(
      'Update available',
      'An update is available. Would you like to install it? The app starts again.',
      [
        { text: 'Ignore', style: 'cancel', onPress: () => resolve(false) },
        { text: 'Install', onPress: () => resolve(true) },
      ],
      { onDismiss: () => resolve(false) },
    ),
  );

/** Looks for a newer version of the app's code, beside the look at each start. */
export function CheckForUpdates() {
  const [status, setStatus] = useState('');
  const isInstalling = useIsInstalling();
  const [isBusy, setIsBusy] = useState(false);
  // The settings stay open behind the other tabs, so each step checks whether the person still looks at them.
  const { isFocused } = useNavigation();
  const dispatch = useAppDispatch();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const end = (last: string) => {
    setIsBusy(false);
    setStatus(last);
  };

  function fail(error: unknown) {
    console.warn('No update', error);
    end('An unknown error occurred.');
  }

  async function update() {
    if (!(await isUpdateThere())) {
      end('App is up to date.');
      timer.current = setTimeout(() => setStatus(''), UP_TO_DATE_MS);
      return;
    }
    // A question about the settings is for people who still look at them.
    if (!isFocused()) return end('');
    setStatus('');
    if (!(await askToInstall())) return end('');
    setStatus('Downloading package.');
    await installUpdate();
    setStatus('Update installed. Restarting app...');
    timer.current = setTimeout(() => restart().catch(fail), RESTART_DELAY_MS);
  }

  async function restart() {
    // What was logged a moment ago has to be on the device.
    await dispatch((_dispatch, _getState, { writeNow }) => writeNow());
    await whenKept();
    // Whoever has gone on to a session meanwhile is not interrupted: the update comes with the next start.
    if (isFocused()) await startUpdate();
    else end('');
  }

  function check() {
    setIsBusy(true);
    setStatus('Checking for updates...');
    update().catch(fail);
  }

  return (
    <>
      <View style={status ? styles.status : undefined}>
        {status !== '' && isBusy && <ActivityIndicator size="small" color={COLORS.BLUE} />}
        <LiveText text={isBusy && isInstalling ? 'Installing update.' : status} style={styles.text} />
      </View>
      {!status && <SecondaryButton text="Check for Updates" disabled={isBusy} onPress={check} />}
    </>
  );
}

const styles = StyleSheet.create({
  status: { ...Layout.rowJustifiedCentered, gap: PADDING_INCREMENT, minHeight: 60 },
  text: { fontSize: 14, color: QUIET_TEXT_COLOR },
});
