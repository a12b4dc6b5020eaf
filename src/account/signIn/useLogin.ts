import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { showMaintenanceAlert } from '@/common/showMaintenanceAlert';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { useAppDispatch } from '@/core/hooks';
import { authenticateVX } from '@/core/server/authenticate';
import { HTTP_STATUS } from '@/core/server/client';
import { signIn } from '@/core/user/authStore';
import { animateNextLayout } from '@/platform/scrolling/animateNextLayout';
import { showAlert } from '@/platform/windows/dialog';
import { useConsentQuestion } from './useConsentQuestion';

const MISSING = 'Missing required entry';

/**
 * The login form. With a password handed over by another form it logs in once by itself. After the login the root component
 * opens the next screen, unless a parent has to agree first: the form asks for that.
 */
export function useLogin({ email: initialEmail = '', password: initialPassword = '' } = {}) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { showOfflineAlert } = useOfflineAlertMode();
  const { isConsentMissing, isNewUser } = useConsentQuestion();
  const [email, setEmail] = useState(initialEmail);
  const [password, setPassword] = useState(initialPassword);
  const [hasTried, setHasTried] = useState(false);
  const [verdict, setVerdict] = useState<'none' | 'awaited' | 'accepted' | 'refused'>('none');
  const isInProgress = verdict === 'awaited' || verdict === 'accepted';
  const wasRefused = verdict === 'refused';

  async function logIn() {
    setHasTried(true);
    if (!email || !password || isInProgress) return;
    animateNextLayout();
    setVerdict('awaited');
    const { data, error } = await authenticateVX(email, password);
    // Whoever has gone back no longer wants in, or wants in as somebody else.
    if (!navigation.isFocused()) return setVerdict('none');

    if (data) {
      setVerdict('accepted');
      dispatch({ type: 'RESET_ALL' });
      return signIn(data);
    }
    setVerdict('none');
    if (error.reason === 'offline') showOfflineAlert();
    else if (error.reason === 'refused' && error.status === HTTP_STATUS.TOO_MANY_REQUESTS) {
      // The server has not looked at this password, so it is not called wrong.
      showAlert('Too Many Attempts', 'Please wait a minute, then try again.');
    } else if (error.reason !== 'refused' || error.status >= HTTP_STATUS.INTERNAL_SERVER_ERROR) {
      showMaintenanceAlert();
    } else {
      animateNextLayout();
      setVerdict('refused');
    }
  }

  const logInByItself = useEffectEvent(logIn);
  useEffect(() => {
    if (initialPassword) logInByItself();
  }, [initialPassword]);

  // The first edit after a refusal takes the refusal back.
  const edit = (setText: (text: string) => void) => (text: string) => {
    setText(text);
    if (wasRefused) setVerdict('none');
  };

  return {
    email,
    setEmail: edit(setEmail),
    hasEmailError: hasTried && (wasRefused || !email),
    emailErrorMessage: email ? '' : MISSING,
    password,
    setPassword: edit(setPassword),
    hasPasswordError: hasTried && (wasRefused || !password),
    passwordErrorMessage: wasRefused ? 'Email or password is incorrect' : MISSING,
    logIn,
    isInProgress,
    isConsentMissing,
    isNewUser,
    endConsentQuestion: () => setVerdict('none'),
  };
}
