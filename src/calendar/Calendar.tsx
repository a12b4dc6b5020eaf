/*
 * Declares the stack of screens behind the calendar tab, with the calendar itself at the bottom
 * and nearly everything else presented as a modal. Some screens are imported directly, others
 * through lazyScreen. The navigator gives a shared header with a back button, and each screen's
 * options, mostly taken from three presets, override it where needed.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { BackButton } from '@/common/kit/buttons/BackButton';
import { lazyScreen } from '@/common/kit/screens/lazyScreen';
import { RouterOptions } from '@/common/kit/screens/RouterOptions';
import { Notifications } from '@/notifications/Notifications';
import { SessionShareCarousel } from '@/sharing/SessionShareCarousel';
import { CalendarSwitcher } from '@/teams/CalendarSwitcher';
import { CreateTeam } from '@/teams/CreateTeam';
import { InviteAthleteFlow } from '@/teams/InviteAthleteFlow';
import { Subscriptions } from '@/teams/Subscriptions';
import { DateAndCalendarPicker } from './adding/DateAndCalendarPicker';
import { CalendarScreen } from './CalendarScreen';
import { MonthPicker } from './monthPicker/MonthPicker';
import type { CalendarRoutes } from './routes';
import { TeamFilter } from './TeamFilter';

/**
 * The screens from here to LibraryNav are handed over as import functions, so this module does not
 * import them statically. The second argument names the component wanted.
 */
const PostSessionSummary = lazyScreen(() => import('@/analytics/PostSessionSummary'), 'PostSessionSummary');
const EditProgramWorkout = lazyScreen(() => import('@/programming/EditProgramWorkout'), 'EditProgramWorkout');
const AddPrescribedExerciseSelectionList = lazyScreen(
  () => import('@/programming/AddPrescribedExerciseSelectionList'),
  'AddPrescribedExerciseSelectionList',
);
const ReorderWorkoutSetViewWrapper = lazyScreen(
  () => import('@/programming/ReorderWorkoutSetViewWrapper'),
  'ReorderWorkoutSetViewWrapper',
);
const LibraryNav = lazyScreen(() => import('@/library/LibraryNav'), 'LibraryNav');

/**
 * The route types tie the name of each screen to CalendarRoutes, so a screen added below needs an
 * entry there as well.
 */
const Stack = createNativeStackNavigator<CalendarRoutes>();

/**
 * Without "as const" the presentation would widen to a plain string, which the options of a screen
 * do not accept. These two presets hide the navigator's header, so their screens have to bring
 * their own way back.
 */
const MODAL = { presentation: 'modal', headerShown: false } as const;
const FULL_SCREEN_MODAL = { presentation: 'fullScreenModal', headerShown: false } as const;
/**
 * Unlike the two above, this one keeps the header, which is why its screens add a title.
 * InviteAthlete is the exception: it switches the header off after spreading the preset, and the
 * order matters because the later key wins.
 */
const SLIDES_UP = { presentation: 'modal', animation: 'slide_from_bottom' } as const;

/** The calendar tab. */
export function Calendar() {
  // Options of a single screen win over screenOptions. The first screen hides the shared header,
  // so no back button appears at the bottom of the stack, while a screen such as CreateTeam
  // changes the title and keeps the button.
  return (
    <Stack.Navigator
      initialRouteName="Calendar"
      screenOptions={{ ...RouterOptions.header, headerLeft: () => <BackButton /> }}
    >
      <Stack.Screen name="Calendar" component={CalendarScreen} options={{ headerShown: false }} />
      <Stack.Screen
        name="CalendarSwitcher"
        component={CalendarSwitcher}
        options={{ ...SLIDES_UP, title: 'CALENDARS' }}
      />
      <Stack.Screen
        name="InviteAthlete"
        component={InviteAthleteFlow}
        options={{ ...SLIDES_UP, headerShown: false }}
      />
      <Stack.Screen
        name="CreateTeam"
        component={CreateTeam}
        options={{ ...SLIDES_UP, title: 'CREATE TEAM' }}
      />
      <Stack.Screen name="CalendarDatePicker" component={MonthPicker} options={MODAL} />
      <Stack.Screen name="Filter" component={TeamFilter} options={MODAL} />
      <Stack.Screen
        name="MyProgramming"
        component={Subscriptions}
        options={{ presentation: 'modal', title: 'MY TRAINING' }}
      />
      <Stack.Screen name="SessionSummaryScreen" component={PostSessionSummary} options={MODAL} />
      <Stack.Screen
        name="SessionSummaryShareScreen"
        component={SessionShareCarousel}
        options={FULL_SCREEN_MODAL}
      />
      <Stack.Screen name="ReorderWorkoutSets" component={ReorderWorkoutSetViewWrapper} options={MODAL} />
      <Stack.Screen
        name="AddPrescribedExerciseSelectionList"
        component={AddPrescribedExerciseSelectionList}
        options={{ presentation: 'modal', title: 'EXERCISES' }}
      />
      <Stack.Screen name="EditProgramWorkout" component={EditProgramWorkout} options={FULL_SCREEN_MODAL} />
      <Stack.Screen
        name="DateAndCalendarPicker"
        component={DateAndCalendarPicker}
        options={{ ...SLIDES_UP, title: 'ADD TO CALENDAR' }}
      />
      <Stack.Screen name="Library" component={LibraryNav} options={MODAL} />
      <Stack.Screen name="Notifications" component={Notifications} options={MODAL} />
    </Stack.Navigator>
  );
}
