/*
 * Checks a reset link with the server and, if it is accepted, lets the person type a new password
 * that is sent with the link's secret. Each opened link gets its own mounted copy, so a late
 * answer for an earlier one can't act on a later one. What follows depends on the answer and on
 * whether there was a session at the start. Accepted, it leads to the form, after signing out and
 * opening the link again if need be. When it is gone, it leads to a request for a new link, or to
 * a notice for whoever is signed in.
 */
import { StackActions, useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { openLogin } from '@/account/signIn/handedCredentials';
import { loginFormStyles } from '@/account/signIn/loginFormStyles';
import { useForm } from '@/common/forms/useForm';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { Loading } from '@/common/kit/screens/Loading';
import type { ScreenProps } from '@/common/kit/screens/screen';
import type { Failure } from '@/core/server/ask';
import { HTTP_STATUS } from '@/core/server/client';
import { getAuthState } from '@/core/user/authStore';
import { resetPassword, verifyForgotPasswordSecret } from './api';
import { getResetSecret, leaveForNewPassword } from './resetLink';

type ResetPasswordProps = ScreenProps<{
  /** When the link was followed. A later link begins anew, also while this screen is open. */
  openedAt: number;
}>;

/** Where the link in a mail leads: sets a new password. */
export const ResetPassword = ({ route }: ResetPasswordProps) => (
  <OpenedLink key={route.params.openedAt} secret={getResetSecret()} />
);

function OpenedLink({ secret }: { secret: string }) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  // Read once and kept. `leaveForNewPassword` ends the session while this copy may still be
  // mounted, and a fresh read would then turn `hasToLeave` off and show the form here. The
  // reopened link mounts a new copy, which finds no session and goes on to the form.
  const [isSignedIn] = useState(() => getAuthState().session !== null);
  const [answer, setAnswer] = useState<{ error?: Failure }>();
  // Asks on mount, and again when the retry button sets `answer` back to undefined.
  useEffect(() => {
    if (!answer) verifyForgotPasswordSecret(secret).then(setAnswer);
  }, [answer, secret]);

  const isGood = answer !== undefined && !answer.error;
  const isUsedUp = answer?.error?.reason === 'gone';
  const hasToLeave = isSignedIn ? isGood : isUsedUp;
  useEffect(() => {
    // Whoever has gone elsewhere meanwhile stays there.
    if (!hasToLeave || !isFocused) return;
    if (isSignedIn) leaveForNewPassword();
    else navigation.dispatch(StackActions.replace('ForgotPassword', { linkExpired: true }));
  }, [hasToLeave, isFocused, isSignedIn, navigation]);

  // `hasToLeave` keeps the loading view up until the route changes. If another screen has the
  // focus, the effect above waits, and leaves once this one is focused again.
  if (!answer || hasToLeave) return <Loading text="Validating Reset Link" />;
  if (isUsedUp) {
    return (
      <EmptyState
        icon="link"
        headerText="This Link Is Not Valid"
        subText="It was used already or is too old. You are still logged in."
      />
    );
  }
  // Any other failure does not say that the link is used up, so the same secret can be checked
  // again.
  if (answer.error) {
    return <LoadFailed what="Reset Link" error={answer.error} retry={() => setAnswer(undefined)} />;
  }
  return <NewPassword secret={secret} />;
}

/** Says both, as the link may be used up by an earlier attempt whose answer was lost: then the new password is set. */
const USED_UP =
  'This link was used already or is too old. If the new password does not work, please ask for a new link.';

function NewPassword({ secret }: { secret: string }) {
  const navigation = useNavigation();
  const form = useForm({
    initial: { password: '' },
    rules: { password: (text) => (text ? undefined : 'Missing required entry') },
    // A link that is gone is turned into a refusal with a text for the password field, so that
    // `USED_UP` is what the form gets. Other errors are passed on as they are.
    send: async ({ password }) => {
      const { error } = await resetPassword(secret, password);
      if (error?.reason !== 'gone') return { error };
      return { error: { reason: 'refused', status: HTTP_STATUS.NOT_FOUND, fields: { password: USED_UP } } };
    },
    onSent: () => {
      // Nobody goes back to a link that is used up.
      navigation.goBack();
      openLogin();
    },
    failureTitle: 'There was an error in resetting your password.',
  });
  return (
    <ScrollView
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={loginFormStyles.fullScreen}
    >
      <View style={loginFormStyles.formContainer}>
        <FormInputField
          label="Password"
          hasInitialFocus
          secureTextEntry
          autoComplete="new-password"
          autoCorrect={false}
          onSubmitEditing={form.submit}
          {...form.field('password')}
        />
        <PrimaryButton text="Reset Password" showActivity={form.isSending} onPress={form.submit} />
      </View>
    </ScrollView>
  );
}
