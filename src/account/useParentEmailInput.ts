import { useNavigation } from '@react-navigation/native';
import { required, useForm } from '@/common/forms/useForm';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { signOut } from '@/core/user/authStore';
import { submitParentEmail } from './api';

/**
 * The form that asks a parent or guardian for consent. Sending it or leaving it signs the user out: the
 * account opens when the consent is there.
 */
export function useParentEmailInput(close: () => void) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();

  const leave = (returnToLogin: boolean) => {
    close();
    form.set('parentGuardianEmail', '');
    signOut();
    if (returnToLogin) {
      navigation.goBack();
      navigation.navigate('Login');
    }
  };

  const form = useForm({
    initial: { parentGuardianEmail: '' },
    rules: { parentGuardianEmail: required },
    send: ({ parentGuardianEmail }) => submitParentEmail(parentGuardianEmail),
    onSent: ({ parentGuardianEmail }) => {
      leave(false);
      const message = `Email has been sent to ${parentGuardianEmail}. Your account will be enabled once we receive\u00a0consent.`;
      dispatch(setFeedback('', message, FEEDBACK_TYPES.SUCCESS));
    },
    failureTitle: 'There was an error in submitting your parent or guardian email.',
  });
  return { form, onCancel: leave };
}
