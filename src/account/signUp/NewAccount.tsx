/*
 * Collects the details of a new athlete in one form, creates the account and signs the person in.
 * The date of birth steers the agreement: the checkbox works only for somebody old enough, and a
 * child's date takes the tick away. While the captcha is wanted, the button waits for its token,
 * and a failed attempt asks for a new one. Once a session exists, the screen stays busy, and
 * useConsentQuestion decides whether the parent's dialog appears.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { loginFormStyles } from '@/account/signIn/loginFormStyles';
import { ParentEmailInputModal } from '@/account/signIn/ParentEmailInputModal';
import { useConsentQuestion } from '@/account/signIn/useConsentQuestion';
import { isDateOfBirth, isMinor } from '@/common/age';
import { required, useForm } from '@/common/forms/useForm';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { FEATURES } from '@/core/features';
import { useAppDispatch } from '@/core/hooks';
import { signIn } from '@/core/user/authStore';
import { Captcha } from './Captcha';
import { createAccount } from './createAccount';
import { DateOfBirthInput } from './DateOfBirthInput';
import { EmailTakenLink } from './EmailTakenLink';
import { TermsOfUseCheckbox } from './TermsOfUseCheckbox';
import { usePublicFeatureFlags } from './usePublicFeatureFlags';

const EMAIL_TAKEN = 'Email already in use';

/** Whether the person can agree to the terms of use: for a child the parent does. */
const canAgree = (dateOfBirth: string) => isDateOfBirth(dateOfBirth) && !isMinor(dateOfBirth);

/** Signs a new athlete up. Then the root component opens the next screen, unless a parent has to agree first. */
export function NewAccount() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  // This hook also has a clean-up: when the screen unmounts with a session whose consent is not
  // 'given', it signs the person out.
  const { isSignedIn, isConsentMissing, isNewUser } = useConsentQuestion();
  const captcha = useCaptcha();

  const form = useForm({
    initial: { full_name: '', email: '', password: '', date_of_birth: '', hasAgreed: false },
    rules: {
      full_name: required,
      email: required,
      // Not `required`, which ignores blanks: in a password they count like other characters.
      password: (text) => (text ? undefined : 'Missing required entry'),
      // An incomplete date arrives here as an empty string, because DateOfBirthInput reports
      // nothing else until all three parts are filled in.
      date_of_birth: (text) => (isDateOfBirth(text) ? undefined : 'Please enter a valid date of birth'),
      // The tick is demanded only of somebody who can give it. Without a valid date this rule
      // passes and the date's own rule reports the problem; for a minor it passes because the
      // parent is asked instead.
      hasAgreed: (hasAgreed, { date_of_birth }) =>
        hasAgreed || !canAgree(date_of_birth) ? undefined : 'Please check the box to continue',
    },
    // The agreement is taken out here and does not go into the request. The token stays undefined
    // as long as no captcha has been solved.
    send: async ({ hasAgreed: _, ...athlete }) => {
      const { data, error } = await createAccount({ ...athlete, token: captcha.token });
      if (error) captcha.startAgain();
      // Whoever has gone back meanwhile is not signed in. The account exists, and they can log in later.
      if (data && navigation.isFocused()) {
        // The reset has to come before signIn, so that it cannot touch what the new session brings
        // in. The login keeps the same order.
        dispatch({ type: 'RESET_ALL' });
        signIn(data, { hasSignedUp: true });
      }
      // The error goes back to the form even when the person has left the screen; only the sign-in
      // depends on the focus.
      return { error };
    },
    failureTitle: 'There was an error in creating your account.',
  });
  const { email, password, date_of_birth, hasAgreed } = form.values;
  // A session keeps the button busy after the request has ended as well, so another press does not
  // send the form a second time.
  const isBusy = form.isSending || isSignedIn;

  return (
    <ScrollView
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={loginFormStyles.fullScreen}
    >
      <Paragraph style={styles.introduction}>We need a few details to get started.</Paragraph>
      <View style={loginFormStyles.formContainer}>
        <FormInputField
          label="First and Last Name"
          testID="create-acct-name-field"
          hasInitialFocus
          autoCapitalize="words"
          autoComplete="name"
          {...form.field('full_name')}
        />
        <FormInputField
          label="Email"
          testID="create-acct-email-field"
          keyboardType="email-address"
          autoComplete="email"
          autoCorrect={false}
          {...form.field('email')}
          overrideErrorConfig={{
            message: EMAIL_TAKEN,
            component: <EmailTakenLink email={email} password={password} />,
          }}
        />
        <FormInputField
          label="Password"
          testID="create-acct-password-field"
          secureTextEntry
          autoComplete="new-password"
          autoCorrect={false}
          {...form.field('password')}
        />
        <DateOfBirthInput
          showMessage
          dateOfBirth={date_of_birth}
          setDateOfBirth={(date) => {
            form.set('date_of_birth', date);
            // A tick given under an adult's date must not outlive a change to a child's: the
            // checkbox is disabled then, and nobody could clear it by hand.
            if (isMinor(date)) form.set('hasAgreed', false);
          }}
          errorText={form.errorOf('date_of_birth')}
          attention={form.attentionTo('date_of_birth')}
        />
        <TermsOfUseCheckbox
          hasAgreed={hasAgreed}
          setHasAgreed={(agrees) => form.set('hasAgreed', agrees)}
          errorText={form.errorOf('hasAgreed')}
          attention={form.attentionTo('hasAgreed')}
          isDisabled={!canAgree(date_of_birth)}
        />
        {captcha.isWanted && <Captcha key={captcha.attempt} onSolve={captcha.setToken} />}
        <PrimaryButton
          text="Create Account"
          testID="create-acct-submit-button"
          disabled={captcha.isWanted && !captcha.token}
          showActivity={isBusy}
          onPress={() => isBusy || form.submit()}
        />
      </View>
      <ParentEmailInputModal isVisible={isConsentMissing} isNewUser={isNewUser} newAccountEmail={email} />
    </ScrollView>
  );
}

/** The captcha's token is used up by the attempt that it was sent with. */
function useCaptcha() {
  // Flags that have not arrived count as off, so the form can be sent without a token at first. If
  // that attempt fails, startAgain fetches them again and the captcha can still appear.
  const flags = usePublicFeatureFlags();
  const [token, setToken] = useState<string>();
  const [attempt, setAttempt] = useState(1);
  return {
    isWanted: flags.isEnabled(FEATURES.MOBILE_ACCOUNT_CREATION_HCAPTCHA),
    token,
    setToken,
    attempt,
    // The attempt number is the key of the Captcha element, so raising it makes React discard the
    // solved widget and mount a fresh one. Clearing the token disables the button until that one
    // is solved.
    startAgain() {
      setToken(undefined);
      setAttempt((last) => last + 1);
      // The captcha may have been switched on while the form was open.
      flags.refetch();
    },
  };
}

const styles = StyleSheet.create({
  introduction: { fontSize: 14, textAlign: 'center', marginTop: 5, color: COLORS.FOREGROUND },
});
