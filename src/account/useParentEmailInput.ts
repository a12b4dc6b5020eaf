import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { signOut } from '@/core/authStore';
import { HTTP_STATUS } from '@/core/client';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { useAppDispatch } from '@/core/hooks';
import { useFormManager } from '@/core/useFormManager';
import { useValidatedField } from '@/core/useValidatedField';
import { showAlert } from '@/platform/dialog';
import { submitParentEmail } from './api';

/**
 * The form that asks a parent or guardian for consent. Sending it or leaving it signs the user out: the
 * account opens when the consent is there.
 */
export function useParentEmailInput(close: () => void) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { showValidationErrors, setShowValidationErrors, notNullValidator } = useFormManager();
  const [parentEmail, setParentEmail, parentEmailValidated, , missingMessage] =
    useValidatedField(notNullValidator);
  const [isSubmitting, setIsSubmitting] = useState(false);
  const [serverErrorMessages, setServerErrorMessages] = useState('');

  const leave = (returnToLogin: boolean) => {
    close();
    setParentEmail('');
    setServerErrorMessages('');
    setShowValidationErrors(false);
    signOut();
    if (returnToLogin) {
      navigation.goBack();
      navigation.navigate('Login');
    }
  };

  const onSubmit = async (returnToLogin: boolean) => {
    setShowValidationErrors(true);
    if (!parentEmailValidated || isSubmitting) return;
    setIsSubmitting(true);
    const { error } = await submitParentEmail(parentEmail);
    setIsSubmitting(false);
    // Cancelled meanwhile, which signs out.
    if (error?.reason === 'signedOut') return;
    if (error?.reason === 'refused' && error.status === HTTP_STATUS.BAD_REQUEST && error.message) {
      setServerErrorMessages(error.message);
    } else if (!error) {
      leave(returnToLogin);
      const message = `Email has been sent to ${parentEmail}. Your account will be enabled once we receive\u00a0consent.`;
      dispatch(setFeedback('', message, FEEDBACK_TYPES.SUCCESS));
    } else {
      showAlert(
        'There was an error in submitting your parent or guardian email.',
        'Please try again later, we are currently not able to process your request.',
      );
    }
  };

  return {
    parentEmail,
    setParentEmail,
    hasError: showValidationErrors && (!parentEmailValidated || serverErrorMessages !== ''),
    errorMessage: parentEmailValidated ? serverErrorMessages : missingMessage,
    isSubmitting,
    onSubmit,
    onCancel: leave,
  };
}
