/*
 * Shows the account's settings as a scrolling list with the app's version below it. Logging out
 * asks for confirmation first, and the entry for the API configuration appears just for alpha
 * builds or people with the admin feature.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';
import type { AccountRoutes } from '@/app/routeParams';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { signOut } from '@/core/user/authStore';
import { appVersion } from '@/platform/device/device';
import { showAlert } from '@/platform/windows/dialog';
import { AccountSettingsItem } from './AccountSettingsItem';
import { isAlphaBuild } from './isAlphaBuild';

export function AccountSettings() {
  const navigation = useNavigation<NavigationProp<AccountRoutes>>();
  // The hook hands back a function, because a hook itself must not be called behind a condition
  // such as the || below.
  const isOn = useFeatureFlag();

  // Only the second button signs out; the cancel button has no handler, so it just closes the
  // dialog.
  const askToLogOut = () =>
    showAlert('Are you sure?', 'Are you sure you would like to log out?', [
      { text: "Naw, I'll stay", style: 'cancel' },
      { text: 'Yep', onPress: () => signOut() },
    ]);

  return (
    <ScrollView style={styles.screen}>
      {(isAlphaBuild || isOn(FEATURES.MOBILE_ADMIN)) && (
        <AccountSettingsItem
          text="API Configuration"
          primaryIcon="fist"
          action={() => navigation.navigate('ApiConfiguration')}
        />
      )}
      <AccountSettingsItem text="Logout" primaryIcon="loginRounded" action={askToLogOut} />
      <Paragraph style={styles.version}>Running Vantorix Version {appVersion}</Paragraph>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  version: {
    fontSize: 14,
    color: COLORS.ACTION_ACTIVE,
    padding: 2 * PADDING_INCREMENT,
    borderTopWidth: 1,
    borderTopColor: COLORS.MEDIUM_GRAY,
  },
});
