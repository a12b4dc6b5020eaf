/*
 * Shows the settings menu as a scrolling list of rows. Most rows navigate to another screen, some
 * open a link outside the app, and logging out or resetting the password first asks in an alert.
 * Connection state, feature flags and the current user decide which rows appear, which can be
 * pressed and where the FAQ leads. The only state kept here is whether the admin rows are
 * unfolded.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { use, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isAlphaBuild } from '@/account/isAlphaBuild';
import type { AccountRoutes } from '@/app/routeParams';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { OnlineContext } from '@/common/OnlineContext';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppDispatch } from '@/core/hooks';
import { APP_UPGRADE_LINK, VX_ATHLETE_FAQS, VX_COACH_FAQS } from '@/core/links';
import { signOut } from '@/core/user/authStore';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { appVersion } from '@/platform/device/device';
import { openLink } from '@/platform/device/links';
import { ratingPage } from '@/platform/device/storePage';
import { canCheckForUpdates, updateLabel } from '@/platform/device/updates';
import { showAlert } from '@/platform/windows/dialog';
import { AccountSettingsItem, AdminMenuOption } from './AccountSettingsItem';
import { CheckForUpdates } from './CheckForUpdates';
import { triggerPasswordReset } from './triggerPasswordReset';

/** Everything about oneself and the app. */
export function AccountSettings() {
  const navigation = useNavigation<NavigationProp<AccountRoutes>>();
  const dispatch = useAppDispatch();
  // The defaults replace undefined only; they give triggerPasswordReset a string for both
  // arguments when the record lacks a field.
  const { isCoach, email = '', username = '' } = useCurrentUser();
  // Returns a function rather than one flag's value, so a single hook call serves the admin check
  // and the rating row.
  const isOn = useFeatureFlag();
  // Rows that get disabled from this are greyed and ignore presses without a connection. Theme,
  // admin, logout, password reset and the two legal texts don't use it and stay pressable offline.
  const { online } = use(OnlineContext);
  // Starts folded and lives only as long as this screen is mounted.
  const [isAdminOpen, setIsAdminOpen] = useState(false);
  // An alpha build shows the admin rows whatever the flag says; in other builds the flag alone
  // decides.
  const isAdmin = isAlphaBuild || isOn(FEATURES.MOBILE_ADMIN);

  // Nothing happens before the second button is pressed: signOut runs only from its onPress, and
  // the cancel button carries no handler.
  const askToLogOut = () =>
    showAlert('Are you sure?', 'Are you sure you would like to log out?', [
      { text: "Naw, I'll stay", style: 'cancel' },
      { text: 'Yep', onPress: () => signOut() },
    ]);
  // Unlike the logout question this one is marked as not cancelable, so it is meant to be closed
  // by one of its buttons. The email and username are those of the render in which the row was
  // pressed.
  const askToResetPassword = () =>
    showAlert(
      'Resetting your password will automatically log you out of your account.',
      '',
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Okay', onPress: () => dispatch(triggerPasswordReset(email, username)) },
      ],
      { cancelable: false },
    );

  // The three admin rows need both isAdmin and isAdminOpen, so losing the flag hides them even
  // while unfolded. The rating row falls back to APP_UPGRADE_LINK when ratingPage is null or
  // undefined. In the footer, filter(Boolean) drops an empty version or update label before
  // joining, so no double or trailing space is left.
  return (
    <ScrollView style={styles.screen}>
      <AccountSettingsItem
        text="Profile"
        primaryIcon="editUser"
        disabled={!online}
        action={() => navigation.navigate('ProfileSettings')}
      />
      <AccountSettingsItem
        text="Light / Dark Mode"
        primaryIcon={currentTheme === 'dark' ? 'darkMode' : 'lightMode'}
        action={() => navigation.navigate('AppSettings')}
      />
      <AccountSettingsItem
        text="Notification Settings"
        primaryIcon="appointmentReminder"
        disabled={!online}
        action={() => navigation.navigate('NotificationSettings')}
      />
      <AccountSettingsItem
        text="My Training"
        primaryIcon="calendarPlus"
        disabled={!online}
        action={() => navigation.navigate('MyProgramming')}
      />
      {isAdmin && (
        <AccountSettingsItem
          text="Admin"
          primaryIcon="fist"
          isOpen={isAdminOpen}
          action={() => setIsAdminOpen(!isAdminOpen)}
        />
      )}
      {isAdmin && isAdminOpen && (
        <>
          <AdminMenuOption title="Login As" onPress={() => navigation.navigate('LoginAs')} />
          <AdminMenuOption
            title="API Configuration"
            onPress={() => navigation.navigate('ApiConfiguration')}
          />
          <AdminMenuOption title="Feature Flags" onPress={() => navigation.navigate('FeaturesAdmin')} />
        </>
      )}
      {isOn(FEATURES.MOBILE_RATE_THIS_APP) && (
        <AccountSettingsItem
          text="Rate This App"
          primaryIcon="staro"
          isLink
          disabled={!online}
          action={() => openLink(ratingPage ?? APP_UPGRADE_LINK)}
        />
      )}
      <AccountSettingsItem
        text="Mobile App Feedback"
        primaryIcon="sent"
        disabled={!online}
        action={() => navigation.navigate('Feedback')}
      />
      <AccountSettingsItem
        text="FAQ"
        primaryIcon="help"
        isLink
        disabled={!online}
        action={() => openLink(isCoach ? VX_COACH_FAQS : VX_ATHLETE_FAQS)}
      />
      <AccountSettingsItem text="Logout" primaryIcon="loginRounded" action={askToLogOut} />
      <AccountSettingsItem text="Reset Password" primaryIcon="resetPassword" action={askToResetPassword} />
      <AccountSettingsItem
        text="Terms of Service"
        primaryIcon="termsOfService"
        action={() => navigation.navigate('TermsOfUse')}
      />
      <AccountSettingsItem
        text="Privacy Policy"
        primaryIcon="privacyPolicy"
        action={() => navigation.navigate('PrivacyPolicy')}
      />
      <View style={styles.footer}>
        <Paragraph style={styles.version}>
          {['Running Vantorix Version', appVersion, updateLabel].filter(Boolean).join(' ')}
        </Paragraph>
        {canCheckForUpdates && <CheckForUpdates />}
      </View>
    </ScrollView>
  );
}

/**
 * The flex of 1 lets the list fill the screen, so its background also covers the space below a
 * short list.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  footer: { padding: 2 * PADDING_INCREMENT, borderTopWidth: 1, borderTopColor: COLORS.MEDIUM_GRAY },
  version: { fontSize: 14, color: QUIET_TEXT_COLOR },
});
