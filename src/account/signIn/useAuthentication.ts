import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { showMaintenanceAlert } from '@/common/showMaintenanceAlert';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { useAppDispatch } from '@/core/hooks';
import { authenticateVX } from '@/core/server/authenticate';
import { HTTP_STATUS } from '@/core/server/client';
import { signIn } from '@/core/user/authStore';
import { animateNextLayout } from '@/platform/scrolling/animateNextLayout';
import { showAlert } from '@/platform/windows/dialog';
import { useConsentQuestion } from './useConsentQuestion';

/** Signs the user in. The root leads on from there, unless a parent has to agree first: the form asks for that. */
export function useAuthentication() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { showOfflineAlert } = useOfflineAlertMode();
  const { isConsentMissing, isNewUser } = useConsentQuestion();
  const [authenticating, setAuthenticating] = useState(false);
  /** Null until the server has accepted or refused the credentials. */
  const [authenticated, setAuthenticated] = useState<boolean | null>(null);

  const resetAuthenticationState = () => {
    setAuthenticating(false);
    setAuthenticated(null);
  };

  const authenticateToVantorix = async (email: string, password: string) => {
    animateNextLayout();
    setAuthenticated(null);
    setAuthenticating(true);
    const { data, error } = await authenticateVX(email, password);
    // Whoever has gone back no longer wants in, or wants in as somebody else.
    if (!navigation.isFocused()) {
      resetAuthenticationState();
      return;
    }

    if (data) {
      setAuthenticated(true);
      dispatch({ type: 'RESET_ALL' });
      signIn(data);
    } else if (error.reason === 'offline') {
      showOfflineAlert();
    } else if (error.reason === 'refused' && error.status === HTTP_STATUS.TOO_MANY_REQUESTS) {
      // The password may well be right this time.
      showAlert('Too Many Attempts', 'Please wait a minute, then try again.');
    } else if (error.reason !== 'refused' || error.status >= HTTP_STATUS.INTERNAL_SERVER_ERROR) {
      showMaintenanceAlert();
    } else {
      animateNextLayout();
      setAuthenticated(false);
    }
    setAuthenticating(false);
  };

  return {
    authenticating,
    authenticated,
    authenticateToVantorix,
    resetAuthenticationState,
    isParentalConsentModalVisible: isConsentMissing,
    closeParentalConsentModal: resetAuthenticationState,
    isNewUser,
  };
}
