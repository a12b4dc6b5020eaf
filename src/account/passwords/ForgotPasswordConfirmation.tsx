/*
 * Shows a fixed notice that reset instructions were mailed, with a single button that leads to the
 * login. It keeps no state and sends nothing. The button's handler is wrapped so that whatever the
 * button passes along does not reach `openLogin` as an argument.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { openLogin } from '@/account/signIn/handedCredentials';
import { loginFormStyles } from '@/account/signIn/loginFormStyles';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';

export const ForgotPasswordConfirmation = () => (
  <ScrollView style={loginFormStyles.fullScreen}>
    <View style={loginFormStyles.formContainer}>
      <Paragraph style={styles.text}>
        Instructions have been sent to your email on how to reset your password.
      </Paragraph>
      <PrimaryButton text="Return to Login" onPress={() => openLogin()} />
    </View>
  </ScrollView>
);

const styles = StyleSheet.create({ text: { marginTop: 2 * PADDING_INCREMENT } });
