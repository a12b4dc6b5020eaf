import type { NavigatorScreenParams } from '@react-navigation/native';
import type { DateAndCalendarPickerParams } from '@/calendar/routes';
import type { BoardSelection } from '@/leaderboard/api';
import type { AddExerciseParams, LoggingRoutes } from '@/logging/routes';

/** Opens a screen of the stack behind a route. */
type Nested = { screen: string; params?: object; initial?: boolean } | undefined;

export type HomeRoutes = {
  ActivityNav: Nested;
  CalendarNav: Nested;
  HistoryNav: Nested;
  ChatNav: Nested;
  LibraryNav: Nested;
  AccountNav: Nested;
};

export type AccountRoutes = {
  Profile: undefined;
  SettingsList: undefined;
  DeleteUser: undefined;
  ProfileSettings: undefined;
  AppSettings: undefined;
  NotificationSettings: undefined;
  MyProgramming: undefined;
  Feedback: undefined;
  TermsOfUse: undefined;
  PrivacyPolicy: undefined;
  LoginAs: undefined;
  ApiConfiguration: undefined;
  FeaturesAdmin: undefined;
  DateAndCalendarPicker: DateAndCalendarPickerParams;
};

type Stream = { avatarTitle: string; avatarUrl?: string; teamId: number; refreshList?: () => void };

/** The full-screen routes, with what their openers pass. */
export type RootRoutes = {
  PushNotificationRouter: { notification: object };
  Load: undefined;
  Home: { screen: keyof HomeRoutes; params?: Nested } | undefined;
  CoachDecision: { email: string; userId: number };
  AccessCodeEntry: { email?: string; skipWelcomeView?: boolean; description?: string } | undefined;
  AccessCodeConfirmation: {
    teamId: number;
    coachNameFirst: string;
    coachNameLast: string;
    accessCode: string;
    teamTitle: string;
    coachImageProfile?: string;
    programType?: number;
    programId?: number;
    coachId?: number;
    isSubscribed?: boolean;
    isAutomatic?: boolean;
    skipWelcomeView?: boolean;
  };
  PlaceProgram: { teamId: number; coachName: string; skipWelcomeView?: boolean };
  WelcomeToTheFamFromAccessCode: undefined;
  WelcomeToTheFamFromMarketplace: { coachNameLast: string; coachImageProfile?: string };
  AccountPersonalization: undefined;
  FinishOnboarding: undefined;
  WelcomeWithoutCoach: undefined;
  Marketplace: undefined;
  HistoryNavModal: Nested;
  Logging: NavigatorScreenParams<LoggingRoutes>;
  RevevovLiftLeaderboard: { exerciseId: number; filtersUsed?: BoardSelection; reps?: number };
  RevevovCircuitLeaderboard: { circuitId: number; filtersUsed?: BoardSelection };
  AddExerciseSelectionList: AddExerciseParams;
  YearInReview: undefined;
  TeamChannel: Stream & { streamId: number; isOwner?: boolean };
  DirectMessage: Partial<Stream> & { streamId?: number; userId?: number; messageData?: object };
  SessionMessage: Omit<Stream, 'refreshList'> & {
    sessionId?: number;
    programWorkoutId: number;
    streamId?: number;
    isOwner?: boolean;
    focusedItemId?: number;
    refreshTraining?: () => void;
  };
  Loading: { customText?: string } | undefined;
  Welcome: undefined;
  Login: { email?: string; password?: string; autoLogin?: boolean } | undefined;
  ForgotPassword: { linkExpired?: boolean } | undefined;
  ForgotPasswordConfirmation: undefined;
  ResetPassword: { secret: string };
  NewAccount: undefined;
  ApiConfiguration: undefined;
  PrivacyPolicy: undefined;
  TermsOfUse: undefined;
  DeletedUserGoodBye: undefined;
};

declare global {
  namespace ReactNavigation {
    // What `useNavigation()` may open from anywhere.
    interface RootParamList extends RootRoutes {}
  }
}
