/*
 * Takes an email address and requests the mail for a new password. `useForm` holds the value, the
 * rule and the sending state, and the keyboard's submit key and the button both go through its
 * `submit`. Once the mail is requested, the confirmation screen opens. The same form serves people
 * whose link has expired, with an explanation, another button text and a way back to the login.
 */
import { useNavigation } from '@react-navigation/native';
import { ScrollView, View } from 'react-native';
import { openLogin, useHandedCredentials } from '@/account/signIn/handedCredentials';
import { loginFormStyles } from '@/account/signIn/loginFormStyles';
import { required, useForm } from '@/common/forms/useForm';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { requestResetPasswordEmail } from './api';

/** Asks for a mail with a link to a new password. */
export function ForgotPassword({ route }: ScreenProps<{ linkExpired: boolean } | undefined>) {
  const navigation = useNavigation();
  // Opened without params, the screen is the ordinary form.
  const linkExpired = route.params?.linkExpired ?? false;
  // An address handed over from the sign-in is filled in already; without one the field starts
  // empty.
  const typed = useHandedCredentials();
  const form = useForm({
    initial: { email: typed?.email ?? '' },
    rules: { email: required },
    // Returns the promise of the request, so that the form can tell success from failure.
    send: ({ email }) => requestResetPasswordEmail(email),
    onSent: () => navigation.navigate('ForgotPasswordConfirmation'),
    failureTitle: 'Email Not Sent',
  });
  // With "handled" a tap on a button counts at once even while the keyboard is open; by default
  // the first tap would only close the keyboard. The props from `form.field` are spread last and
  // win over those above them. `openLogin` is wrapped so that it does not receive the press event
  // as an argument.
  return (
    <ScrollView
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={loginFormStyles.fullScreen}
    >
      <View style={loginFormStyles.formContainer}>
        {linkExpired && (
          <Paragraph>
            The link to reset your password has expired. Please enter your email to reset.
          </Paragraph>
        )}
        <FormInputField
          label="Email"
          hasInitialFocus
          keyboardType="email-address"
          autoComplete="email"
          autoCorrect={false}
          onSubmitEditing={form.submit}
          {...form.field('email')}
        />
        <PrimaryButton
          text={linkExpired ? 'Send New Link' : 'Send Email Link to Reset'}
          testID="forgot-password-send-email-button"
          showActivity={form.isSending}
          onPress={form.submit}
        />
        {linkExpired && <SecondaryButton text="Return to Login" onPress={() => openLogin()} />}
      </View>
    </ScrollView>
  );
}
