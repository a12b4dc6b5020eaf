import { useEffect, useEffectEvent } from 'react';
import { useFormManager } from '@/core/useFormManager';
import { useValidatedField } from '@/core/useValidatedField';
import { useAuthentication } from './useAuthentication';

/** The login form: its fields, its submit step, and one attempt by itself with a password from elsewhere. */
export function useLoginFormManager({ email: initialEmail = '', password: initialPassword = '' } = {}) {
  const { showValidationErrors, setShowValidationErrors, notNullValidator } = useFormManager();
  const [email, setEmail, isEmailGiven, , emailErrorMessage] = useValidatedField(
    notNullValidator,
    initialEmail,
  );
  const [password, setPassword, isPasswordGiven, , passwordErrorMessage] = useValidatedField(
    notNullValidator,
    initialPassword,
  );
  const { authenticating, authenticated, authenticateToVantorix, resetAuthenticationState, ...consent } =
    useAuthentication();

  const isInProgress = authenticating || authenticated === true;
  const wasRefused = authenticated === false;

  const authenticateWithForm = () => {
    setShowValidationErrors(true);
    if (email && password && !isInProgress) authenticateToVantorix(email, password);
  };

  const logInByItself = useEffectEvent(authenticateWithForm);
  useEffect(() => {
    if (initialPassword) logInByItself();
  }, [initialPassword]);

  // The first edit after a refusal takes the refusal back.
  const edit = (setText: (text: string) => void) => (text: string) => {
    setText(text);
    if (wasRefused) resetAuthenticationState();
  };

  return {
    ...consent,
    email,
    setEmail: edit(setEmail),
    hasEmailError: showValidationErrors && (wasRefused || !isEmailGiven),
    emailErrorMessage,
    password,
    setPassword: edit(setPassword),
    hasPasswordError: showValidationErrors && (wasRefused || !isPasswordGiven),
    passwordErrorMessage: wasRefused ? 'Email or password is incorrect' : passwordErrorMessage,
    authenticateWithForm,
    isInProgress,
  };
}
