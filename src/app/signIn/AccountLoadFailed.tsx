/*
 * Tells people that their account did not load, with a reason that follows the current
 * connectivity and maintenance state. Another try is left to the caller through `onTryAgain`,
 * while logging out is handled here.
 */
import { StyleSheet, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { signOut } from '@/core/authStore';
import { explain } from '@/core/feedback';
import { reset } from '@/core/navigation';
import { useRequestState } from '@/core/useRequestState';

export function AccountLoadFailed({ onTryAgain }: { onTryAgain: () => void }) {
  const reason = useRequestState(({ connectivity, maintenanceMode }) => {
    // Compared with `false` on purpose: a connectivity that is still undefined does not count as
    // offline and falls through to the maintenance check.
    if (connectivity === false) return explain({ reason: 'offline' });
    return maintenanceMode ? explain({ reason: 'maintenance' }) : 'We keep trying to reach the server.';
  });
  return (
    <View style={styles.screen}>
      <H2>Your account did not load</H2>
      <Paragraph style={styles.text}>{`${reason} What you logged on this device is saved.`}</Paragraph>
      <PrimaryButton text="Try Again" onPress={onTryAgain} />
      <SecondaryButton
        text="Log Out"
        onPress={() => {
          // The sign-out is started first and not awaited, so the move to Welcome follows within
          // the same press.
          signOut();
          reset('Welcome');
        }}
      />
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
