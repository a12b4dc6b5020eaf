import { useNavigation } from '@react-navigation/native';
import { submitParentEmail } from '@/account/api';
import { required, useForm } from '@/common/forms/useForm';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { signOut } from '@/core/user/authStore';
import { openLogin } from './handedCredentials';

type ParentEmailInput = {
  /**
   * The address of an account that was created just now. Its sign-up form is then closed, and the login opens with the
   * address.
   */
  newAccountEmail?: string;
  close?: () => void;
};

/**
 * The form that asks a parent or guardian for consent. Sending it or leaving it signs the user out: the
 * account opens when the consent is there.
 */
export function useParentEmailInput({ newAccountEmail, close }: ParentEmailInput) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();

  const leave = () => {
    close?.();
    form.set('parentGuardianEmail', '');
    signOut();
    if (newAccountEmail === undefined) return;
    navigation.goBack();
    openLogin({ email: newAccountEmail });
  };

  const form = useForm({
    initial: { parentGuardianEmail: '' },
    rules: { parentGuardianEmail: required },
    send: ({ parentGuardianEmail }) => submitParentEmail(parentGuardianEmail),
    onSent: ({ parentGuardianEmail }) => {
      leave();
      const message = `Email has been sent to ${parentGuardianEmail}. Your account will be enabled once we receive\u00a0consent.`;
      dispatch(setFeedback('', message, FEEDBACK_TYPES.SUCCESS));
    },
    failureTitle: 'There was an error in submitting your parent or guardian email.',
  });
  return { form, leave };
}
