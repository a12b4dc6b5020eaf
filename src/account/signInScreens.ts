import { screen } from '@/common/kit/screens/screen';

/** For people who are not signed in, or have not started yet. Their script comes without the calendar's. */
export const signInScreens = {
  root: {
    Login: screen(() => import('./signIn/Login'), 'Login', { title: 'LOG IN' }),
    ApiConfiguration: screen(() => import('./signIn/ApiConfiguration'), 'ApiConfiguration', {
      title: 'API CONFIGURATION',
    }),
    NewAccount: screen(() => import('./signUp/NewAccount'), 'NewAccount', {
      title: 'NEW ACCOUNT',
      animation: 'none',
    }),
    ForgotPassword: screen(() => import('./passwords/ForgotPassword'), 'ForgotPassword', {
      title: 'FORGOT PASSWORD',
    }),
    ForgotPasswordConfirmation: screen(
      () => import('./passwords/ForgotPasswordConfirmation'),
      'ForgotPasswordConfirmation',
      { title: 'FORGOT PASSWORD' },
    ),
    ResetPassword: screen(() => import('./passwords/ResetPassword'), 'ResetPassword', {
      title: 'RESET PASSWORD',
    }),
    CoachDecision: screen(() => import('./onboarding/CoachDecision'), 'CoachDecision', {
      headerShown: false,
      gestureEnabled: false,
      animation: 'none',
    }),
    WelcomeToTheFamFromAccessCode: screen(
      () => import('./onboarding/WelcomeToTheFamFromAccessCode'),
      'WelcomeToTheFamFromAccessCode',
      { headerShown: false, gestureEnabled: false },
    ),
    WelcomeToTheFamFromMarketplace: screen(
      () => import('./onboarding/WelcomeToTheFamFromMarketplace'),
      'WelcomeToTheFamFromMarketplace',
      { headerShown: false, gestureEnabled: false },
    ),
    WelcomeWithoutCoach: screen(() => import('./onboarding/WelcomeWithoutCoach'), 'WelcomeWithoutCoach', {
      headerShown: false,
    }),
    AccountPersonalization: screen(
      () => import('./onboarding/AccountPersonalization'),
      'AccountPersonalization',
      {
        headerShown: false,
      },
    ),
    FinishOnboarding: screen(() => import('./onboarding/FinishOnboarding'), 'FinishOnboarding', {
      headerShown: false,
    }),
    Marketplace: screen(() => import('./coachFinder/Marketplace'), 'Marketplace', { headerShown: false }),
  },
};
