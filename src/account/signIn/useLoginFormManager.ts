/*
 * Keeps the typed email and password, and derives from them and from the result of
 * useAuthentication which errors to show and whether an attempt may start. What else
 * useAuthentication returns goes on to the caller unchanged, except that the form's own keys are
 * spread over it and win where names are equal.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useAuthentication } from './useAuthentication';

const MISSING = 'Missing required entry';

/** The login form: its fields, its submit step, and one attempt by itself with a password from elsewhere. */
export function useLoginFormManager({ email: initialEmail = '', password: initialPassword = '' } = {}) {
  const [hasTried, setHasTried] = useState(false);
  const [email, setEmail] = useState(initialEmail);
  const [password, setPassword] = useState(initialPassword);
  const { authenticating, authenticated, authenticateToVantorix, resetAuthenticationState, ...consent } =
    useAuthentication();

  // Stays true after a success too, so a second press starts no further login.
  const isInProgress = authenticating || authenticated === true;
  const wasRefused = authenticated === false;

  const authenticateWithForm = () => {
    setHasTried(true);
    if (email && password && !isInProgress) authenticateToVantorix(email, password);
  };

  // The effect event reads the values of the latest render, so the effect can depend on
  // initialPassword alone and typing never triggers a login.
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
    hasEmailError: hasTried && (wasRefused || !email),
    emailErrorMessage: email ? '' : MISSING,
    password,
    setPassword: edit(setPassword),
    hasPasswordError: hasTried && (wasRefused || !password),
    passwordErrorMessage: wasRefused ? 'Email or password is incorrect' : MISSING,
    authenticateWithForm,
    isInProgress,
  };
}
