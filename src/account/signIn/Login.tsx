/*
 * Draws the login form and leaves its state and the sending to useLogin, which starts from the
 * credentials that another screen has handed over. The keyboard's key leads from the e-mail to the
 * password and on to the login. The form also hosts the modal that asks for a parent's address
 * when consent is missing, and passes the typed e-mail on to the password recovery.
 */
import { useNavigation } from '@react-navigation/native';
import { type ComponentRef, useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import type { TextInput } from '@/platform/text/TextInput';
import { handOver, useHandedCredentials } from './handedCredentials';
import { loginFormStyles } from './loginFormStyles';
import { ParentEmailInputModal } from './ParentEmailInputModal';
import { useLogin } from './useLogin';

export function Login() {
  const navigation = useNavigation();
  // The credentials are read once, at the first render, and the shared copy is cleared after
  // mounting, so a login form opened later does not get them again.
  const form = useLogin(useHandedCredentials());
  // Lets the key of the e-mail field move the focus to the password.
  const passwordField = useRef<ComponentRef<typeof TextInput>>(null);
  // A password that the phone has filled in needs no second press.
  const goOn = () => (form.password ? form.logIn() : passwordField.current?.focus());
  return (
    <ScrollView
      bounces={false}
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={loginFormStyles.fullScreen}
    >
      <View style={loginFormStyles.formContainer}>
        <FormInputField
          label="Email"
          testID="login-email"
          hasInitialFocus
          keyboardType="email-address"
          autoComplete="email"
          value={form.email}
          onChangeText={form.setEmail}
          submitBehavior="submit"
          onSubmitEditing={goOn}
          hasError={form.hasEmailError}
          errorText={form.emailErrorMessage}
        />
        <FormInputField
          ref={passwordField}
          label="Password"
          testID="login-password"
          secureTextEntry
          autoComplete="current-password"
          value={form.password}
          onChangeText={form.setPassword}
          // Keeps the focus in the field: a refused password is typed again.
          submitBehavior="submit"
          onSubmitEditing={form.logIn}
          hasError={form.hasPasswordError}
          errorText={form.passwordErrorMessage}
        />
        <PrimaryButton
          text="Log in"
          testID="login-with-user-info-button"
          showActivity={form.isInProgress}
          onPress={form.logIn}
        />
        <SecondaryButton
          text="Forgot Password"
          style={loginFormStyles.forgotPasswordButton}
          onPress={() => {
            // A login under way would be left behind by the navigation, so the tap does nothing
            // until it has ended.
            if (form.isInProgress) return;
            // Comes before navigate, since a form that takes handed credentials reads them in its
            // first render. The password is left out.
            handOver({ email: form.email });
            navigation.navigate('ForgotPassword');
          }}
        />
      </View>
      <ParentEmailInputModal
        isVisible={form.isConsentMissing}
        close={form.endConsentQuestion}
        isNewUser={form.isNewUser}
      />
    </ScrollView>
  );
}
