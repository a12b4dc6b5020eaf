import { StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';

/** Shared by the login and the password-recovery screens. */
export const loginFormStyles = StyleSheet.create({
  fullScreen: { flex: 1, backgroundColor: COLORS.WHITE },
  formContainer: { paddingHorizontal: 3 * PADDING_INCREMENT, paddingVertical: PADDING_INCREMENT },
  forgotPasswordButton: { minWidth: 165, alignSelf: 'center' },
});
