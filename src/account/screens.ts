import { screen } from '@/common/kit/screens/screen';

const TermsOfUse = screen(() => import('./TermsOfUse'), 'TermsOfUse', { title: 'TERMS OF USE' });
const PrivacyPolicy = screen(() => import('./PrivacyPolicy'), 'PrivacyPolicy', { title: 'PRIVACY POLICY' });

export const accountScreens = {
  root: {
    TermsOfUse,
    PrivacyPolicy,
    DeletedUserGoodBye: screen(() => import('./DeletedUserGoodBye'), 'DeletedUserGoodBye', {
      title: 'DELETE ACCOUNT',
      gestureEnabled: false,
      headerLeft: () => null,
      headerBackVisible: false,
    }),
  },
  account: {
    SettingsList: screen(() => import('./AccountSettings'), 'AccountSettings', { title: 'SETTINGS' }),
    ProfileSettings: screen(() => import('./UserProfile'), 'UserProfile', {
      title: 'PROFILE',
      gestureEnabled: false,
    }),
    AppSettings: screen(() => import('./AppSettings'), 'AppSettings', { title: 'APPEARANCE' }),
    Feedback: screen(() => import('./Feedback'), 'Feedback', { title: 'FEEDBACK' }),
    TermsOfUse,
    PrivacyPolicy,
    DeleteUser: screen(() => import('./DeleteUser'), 'DeleteUser', { title: 'DELETE ACCOUNT' }),
    LoginAs: screen(() => import('./LoginAs'), 'LoginAs', { title: 'LOGIN AS' }),
    ApiConfiguration: screen(() => import('./Config'), 'Config', { title: 'API CONFIGURATION' }),
    FeaturesAdmin: screen(() => import('./FeaturesAdmin'), 'FeaturesAdmin', { title: 'FEATURE FLAGS' }),
  },
};
