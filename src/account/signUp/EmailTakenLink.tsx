/*
 * Draws a hint with the link nested in its text, so that both flow as one sentence. The email and
 * password are those of the latest render, and openLogin gets them only when the link is pressed.
 */
import { StyleSheet } from 'react-native';
import { openLogin } from '@/account/signIn/handedCredentials';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** Logs in with what was typed for an account that exists already. */
export const EmailTakenLink = (typed: { email: string; password: string }) => (
  <Paragraph style={styles.text}>
    Looks like you may have an account.
    <Paragraph role="link" style={styles.link} onPress={() => openLogin(typed)}>
      {' Log In'}
    </Paragraph>
  </Paragraph>
);

const styles = StyleSheet.create({
  text: { fontSize: 12, color: COLORS.BLACK, marginBottom: 6 },
  link: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
});
