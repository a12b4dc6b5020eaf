/*
 * Lists the account screens in two groups, root and account, with the navigation options of each.
 * The keys are the route names that callers pass to navigate, so renaming one means changing those
 * calls too.
 */
import { screen } from '@/common/kit/screens/screen';

/**
 * Held in constants because both groups below list the same two screens.
 */
const TermsOfUse = screen(() => import('./legal/TermsOfUse'), 'TermsOfUse', { title: 'TERMS OF USE' });
const PrivacyPolicy = screen(() => import('./legal/PrivacyPolicy'), 'PrivacyPolicy', {
  title: 'PRIVACY POLICY',
});

export const accountScreens = {
  root: {
    TermsOfUse,
    PrivacyPolicy,
    DeletedUserGoodBye: screen(() => import('./settings/DeletedUserGoodBye'), 'DeletedUserGoodBye', {
      title: 'DELETE ACCOUNT',
      gestureEnabled: false,
      // Together with the disabled gesture and the hidden back button this leaves no way back from
      // the header or by swipe: DeleteUser comes here after signing out.
      headerLeft: () => null,
      headerBackVisible: false,
    }),
  },
  account: {
    SettingsList: screen(() => import('./settings/AccountSettings'), 'AccountSettings', {
      title: 'SETTINGS',
    }),
    ProfileSettings: screen(() => import('./profile/UserProfile'), 'UserProfile', {
      title: 'PROFILE',
      gestureEnabled: false,
    }),
    AppSettings: screen(() => import('./settings/AppSettings'), 'AppSettings', { title: 'APPEARANCE' }),
    Feedback: screen(() => import('./settings/Feedback'), 'Feedback', { title: 'FEEDBACK' }),
    TermsOfUse,
    PrivacyPolicy,
    DeleteUser: screen(() => import('./settings/DeleteUser'), 'DeleteUser', { title: 'DELETE ACCOUNT' }),
    LoginAs: screen(() => import('./admin/LoginAs'), 'LoginAs', { title: 'LOGIN AS' }),
    ApiConfiguration: screen(() => import('./admin/Config'), 'Config', { title: 'API CONFIGURATION' }),
    FeaturesAdmin: screen(() => import('./admin/FeaturesAdmin'), 'FeaturesAdmin', { title: 'FEATURE FLAGS' }),
  },
};
