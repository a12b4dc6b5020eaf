/*
 * Builds the stack of screens behind the account tab, which opens on the athlete's profile. Two
 * screens come ready from screensAhead, while the others are handed to lazyScreen as functions
 * that import their module. The navigator then ties each component to a route name and a title,
 * and every screen goes through the shared screenLayout. Other code reaches a screen by its route
 * name, which is not always the component's name.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { AccountRoutes } from '@/app/routeParams';
import { AccountSettings, AthleteProfile } from '@/app/screensAhead';
import { stackOptions } from '@/app/stackOptions';
import { lazyScreen } from '@/common/kit/screens/lazyScreen';
import { screenLayout } from '@/common/kit/screens/screenLayout';

/**
 * The import stands inside a function, so the module is not asked for before that function is
 * called. These constants belong at module level: made anew in a render, each would be another
 * component type, and React would unmount the open screen and lose its state.
 */
const DeleteUser = lazyScreen(() => import('@/account/DeleteUser'), 'DeleteUser');
const UserProfile = lazyScreen(() => import('@/account/UserProfile'), 'UserProfile');
const AppSettings = lazyScreen(() => import('@/account/AppSettings'), 'AppSettings');
const NotificationSettings = lazyScreen(
  () => import('@/notifications/NotificationSettings'),
  'NotificationSettings',
);
/**
 * Registered below under the route name MyProgramming, which is what a navigation call has to use.
 */
const Subscriptions = lazyScreen(() => import('@/teams/Subscriptions'), 'Subscriptions');
const DateAndCalendarPicker = lazyScreen(
  () => import('@/calendar/adding/DateAndCalendarPicker'),
  'DateAndCalendarPicker',
);
const Feedback = lazyScreen(() => import('@/account/Feedback'), 'Feedback');
const TermsOfUse = lazyScreen(() => import('@/account/TermsOfUse'), 'TermsOfUse');
const PrivacyPolicy = lazyScreen(() => import('@/account/PrivacyPolicy'), 'PrivacyPolicy');
const LoginAs = lazyScreen(() => import('@/account/LoginAs'), 'LoginAs');
/**
 * Its route is called ApiConfiguration.
 */
const Config = lazyScreen(() => import('@/account/Config'), 'Config');
const FeaturesAdmin = lazyScreen(() => import('@/account/FeaturesAdmin'), 'FeaturesAdmin');

/**
 * AccountRoutes types the names: a screen below whose name is not among its keys fails to compile.
 */
const Stack = createNativeStackNavigator<AccountRoutes>();

/**
 * Profile hides the stack's header, the others show theirs with the title given here.
 * ProfileSettings cannot be swiped away, so it is left by a button or from code. The date picker
 * comes up from below as a modal instead of being pushed from the side.
 */
export function AccountTab() {
  return (
    <Stack.Navigator initialRouteName="Profile" screenOptions={stackOptions} screenLayout={screenLayout}>
      <Stack.Screen name="Profile" component={AthleteProfile} options={{ headerShown: false }} />
      <Stack.Screen name="SettingsList" component={AccountSettings} options={{ title: 'SETTINGS' }} />
      <Stack.Screen name="DeleteUser" component={DeleteUser} options={{ title: 'DELETE ACCOUNT' }} />
      <Stack.Screen
        name="ProfileSettings"
        component={UserProfile}
        options={{ title: 'PROFILE', gestureEnabled: false }}
      />
      <Stack.Screen name="AppSettings" component={AppSettings} options={{ title: 'APPEARANCE' }} />
      <Stack.Screen
        name="NotificationSettings"
        component={NotificationSettings}
        options={{ title: 'SETTINGS' }}
      />
      <Stack.Screen name="MyProgramming" component={Subscriptions} options={{ title: 'MY TRAINING' }} />
      <Stack.Screen
        name="DateAndCalendarPicker"
        component={DateAndCalendarPicker}
        options={{ title: 'ADD TO CALENDAR', presentation: 'modal', animation: 'slide_from_bottom' }}
      />
      <Stack.Screen name="Feedback" component={Feedback} options={{ title: 'FEEDBACK' }} />
      <Stack.Screen name="TermsOfUse" component={TermsOfUse} options={{ title: 'TERMS OF USE' }} />
      <Stack.Screen name="PrivacyPolicy" component={PrivacyPolicy} options={{ title: 'PRIVACY POLICY' }} />
      <Stack.Screen name="LoginAs" component={LoginAs} options={{ title: 'LOGIN AS' }} />
      <Stack.Screen name="ApiConfiguration" component={Config} options={{ title: 'API CONFIGURATION' }} />
      <Stack.Screen name="FeaturesAdmin" component={FeaturesAdmin} options={{ title: 'FEATURE FLAGS' }} />
    </Stack.Navigator>
  );
}
