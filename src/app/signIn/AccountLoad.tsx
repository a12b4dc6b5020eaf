/*
 * Shows the loading screen for up to 15 seconds, then swaps it for a failure view that offers
 * another try or a logout. One flag, `isLate`, decides both which view is drawn and whether the
 * timer runs. The loading itself is the rectifier's work: it goes on retrying while the failure
 * view is up.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { authRectifier } from '@/app/rectifiers/rectifiers';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FullLoadingScreen } from '@/common/kit/screens/FullLoadingScreen';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useRequestState } from '@/core/device/useRequestState';
import { explain } from '@/core/feedback';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { signOut } from '@/core/user/authStore';

const LONGEST_WAIT_MS = 15_000;

/** Waits for the signed-in user's account. When it is there, the next step takes this screen's place. */
export function AccountLoad() {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    // Once late, no new timer starts, so the failure view stays until `tryAgain` clears the flag
    // and this effect runs again.
    if (isLate) return;
    const waiting = setTimeout(() => {
      EventTrackingService.track(SEGMENT_EVENTS['AccountLoad-Forced-Forward'].key);
      setIsLate(true);
    }, LONGEST_WAIT_MS);
    // Leaving the screen before the 15 seconds are over cancels the timer, so a load that went
    // well is not tracked as forced forward.
    return () => clearTimeout(waiting);
  }, [isLate]);

  const tryAgain = () => {
    setIsLate(false);
    authRectifier.init();
  };
  return isLate ? <AccountLoadFailed onTryAgain={tryAgain} /> : <FullLoadingScreen />;
}

function AccountLoadFailed({ onTryAgain }: { onTryAgain: () => void }) {
  const reason = useRequestState(({ connectivity, maintenanceMode }) => {
    // Being offline wins over maintenance when both hold.
    if (connectivity === false) return explain({ reason: 'offline' });
    return maintenanceMode ? explain({ reason: 'maintenance' }) : 'We keep trying to reach the server.';
  });
  return (
    <View style={styles.screen}>
      <H2>Your account did not load</H2>
      <Paragraph style={styles.text}>{`${reason} What you logged on this device is saved.`}</Paragraph>
      <PrimaryButton text="Try Again" onPress={onTryAgain} />
      <SecondaryButton text="Log Out" onPress={() => signOut()} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    ...Layout.columnJustifyCenter,
    flex: 1,
    padding: 3 * PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
  },
  text: { marginTop: PADDING_INCREMENT, textAlign: 'center' },
});
