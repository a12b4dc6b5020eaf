import { CommonActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { shouldPromptForParentGuardianConsent } from '@/account/api';
import { showMaintenanceAlert } from '@/common/showMaintenanceAlert';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { useAppDispatch } from '@/core/hooks';
import { getCurrentRoute } from '@/core/navigation';
import { authenticateVX } from '@/core/server/authenticate';
import { HTTP_STATUS } from '@/core/server/client';
import { signIn, signOut } from '@/core/user/authStore';
import { animateNextLayout } from '@/platform/scrolling/animateNextLayout';
import { showAlert } from '@/platform/windows/dialog';

/** Signs the user in and leads on to the Load screen, or to the question for a parent's consent. */
export function useAuthentication() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { showOfflineAlert } = useOfflineAlertMode();
  const [authenticating, setAuthenticating] = useState(false);
  /** Null until the server has accepted or refused the credentials. */
  const [authenticated, setAuthenticated] = useState<boolean | null>(null);
  const [isParentalConsentModalVisible, setIsParentalConsentModalVisible] = useState(false);
  const [isNewUser, setIsNewUser] = useState(false);

  const resetAuthenticationState = () => {
    setAuthenticating(false);
    setAuthenticated(null);
  };

  const closeParentalConsentModal = () => {
    resetAuthenticationState();
    setIsParentalConsentModalVisible(false);
  };

  const authenticateToVantorix = async (email: string, password: string) => {
    animateNextLayout();
    setAuthenticated(null);
    setAuthenticating(true);
    const { data: session, error } = await authenticateVX(email, password);
    // Whoever has gone back no longer wants in, or wants in as somebody else.
    if (!navigation.isFocused()) {
      resetAuthenticationState();
      return;
    }

    if (session) {
      setAuthenticated(true);
      dispatch({ type: 'RESET_ALL' });
      signIn(session);
      // Without an answer the user goes on: the server itself refuses an account that lacks the consent.
      const { data: consent } = await shouldPromptForParentGuardianConsent();
      if (!navigation.isFocused()) {
        // Gone back after all, if not already gone on: a second tap leads past this question.
        if (getCurrentRoute()?.name === 'Welcome') signOut();
        return;
      }
      if (consent?.shouldPromptForConsent) {
        setIsNewUser(consent.isNewUser);
        setIsParentalConsentModalVisible(true);
        return;
      }
      navigation.dispatch(CommonActions.reset({ index: 1, routes: [{ name: 'Home' }, { name: 'Load' }] }));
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
    isParentalConsentModalVisible,
    closeParentalConsentModal,
    isNewUser,
  };
}
