import { useNavigation } from '@react-navigation/native';
import { ScrollView, StyleSheet } from 'react-native';
import { useForm } from '@/common/forms/useForm';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { FormInputField } from '@/common/kit/fields/FormInputField';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { adminLogin } from '@/core/server/api';
import { signIn, signOut } from '@/core/user/authStore';

/** Opens the app as somebody else sees it. The server decides who may. */
export function LoginAs() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const form = useForm({
    initial: { userId: '' },
    send: async ({ userId }) => {
      const { data, error } = await adminLogin(userId);
      // An admin who has left this screen meanwhile is at work in their own account, and stays in it.
      if (data && !navigation.isFocused()) return {};
      if (data?.session_id) {
        // Signing out first clears the store: nothing of the admin's account may be left in the other person's.
        signOut();
        signIn(data);
        const message = `Logging out of your account and logging in as user id ${userId}`;
        dispatch(setFeedback('Logging In', message, FEEDBACK_TYPES.SUCCESS));
      } else if (error?.reason !== 'signedOut') {
        const reason = error?.reason === 'refused' && error.message ? `. ${error.message}` : '';
        const message = `Failed login for userId ${userId}${reason}`;
        dispatch(setFeedback('Login Failed', message, FEEDBACK_TYPES.ERROR));
      }
      return {};
    },
    failureTitle: 'Login Failed',
  });
  return (
    <ScrollView
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={styles.screen}
      contentContainerStyle={styles.content}
    >
      <FormInputField
        label="User Id:"
        hasInitialFocus
        keyboardType="numeric"
        onSubmitEditing={form.submit}
        {...form.field('userId')}
      />
      <PrimaryButton text="Login As" showActivity={form.isSending} onPress={form.submit} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  content: { padding: 2 * PADDING_INCREMENT },
});
