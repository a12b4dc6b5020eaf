import { useEffect, useEffectEvent } from 'react';
import { useFormManager } from '@/core/useFormManager';
import { useValidatedField } from '@/core/useValidatedField';
import { useAuthentication } from './useAuthentication';

/** The login form: its fields, its submit step, and one attempt by itself when `autoLogin` asks for it. */
export function useLoginFormManager(initialEmail: string, initialPassword: string, autoLogin: boolean) {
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
    if (autoLogin) logInByItself();
  }, [autoLogin]);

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
