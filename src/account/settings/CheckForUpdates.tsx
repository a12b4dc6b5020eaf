import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { LiveText } from '@/common/kit/text/LiveText';
import { whenKept } from '@/core/device/keepOnDevice';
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
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const hasLeft = useRef(false);
  useEffect(() => {
    hasLeft.current = false;
    return () => {
      hasLeft.current = true;
      clearTimeout(timer.current);
    };
  }, []);

  const end = (last: string) => {
    setIsBusy(false);
    setStatus(last);
  };

  async function update() {
    if (!(await isUpdateThere())) {
      end('App is up to date.');
      timer.current = setTimeout(() => setStatus(''), UP_TO_DATE_MS);
      return;
    }
    // A question about the settings is for who still looks at them.
    if (hasLeft.current) return;
    setStatus('');
    if (!(await askToInstall())) return end('');
    setStatus('Downloading package.');
    await installUpdate();
    setStatus('Update installed. Restarting app...');
    // Whoever has gone on to a session meanwhile gets it with the next start.
    timer.current = setTimeout(() => whenKept().then(startUpdate), RESTART_DELAY_MS);
  }

  function check() {
    setIsBusy(true);
    setStatus('Checking for updates...');
    update().catch((error) => {
      console.warn('No update', error);
      end('An unknown error occurred.');
    });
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
