/*
 * Sets up the stack of screens that can be reached from the library, with Library at its root. The
 * navigator gives them a shared header with a back button, and a screen's own options override it,
 * as a modal, a title or no header at all. Three of the programming screens are loaded lazily, the
 * others together with this module.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { DateAndCalendarPicker } from '@/calendar/adding/DateAndCalendarPicker';
import { BackButton } from '@/common/kit/buttons/BackButton';
import { lazyScreen } from '@/common/kit/screens/lazyScreen';
import { RouterOptions } from '@/common/kit/screens/RouterOptions';
import { CreateTeam } from '@/teams/CreateTeam';
import { Library } from './Library';
import { FeaturedProgramList } from './programs/FeaturedProgramList';
import type { LibraryRoutes } from './routes';

/**
 * The import sits in a function, so the module isn't loaded before lazyScreen calls it. The string
 * has to match the name of the component in that module.
 */
const EditSessionTemplateWrapper = lazyScreen(
  () => import('@/programming/editor/EditSessionTemplateWrapper'),
  'EditSessionTemplateWrapper',
);
const AddPrescribedExerciseSelectionList = lazyScreen(
  () => import('@/programming/AddPrescribedExerciseSelectionList'),
  'AddPrescribedExerciseSelectionList',
);
const ReorderWorkoutSetViewWrapper = lazyScreen(
  () => import('@/programming/ReorderWorkoutSetViewWrapper'),
  'ReorderWorkoutSetViewWrapper',
);

const Stack = createNativeStackNavigator<LibraryRoutes>();

export function LibraryNav() {
  // The initial parameters let the Library's options read route.params without a check. Their
  // headerLeft of undefined is deliberate: it overrides the back button from screenOptions,
  // whereas leaving the key out would bring that button back. EditSessionTemplate is drawn by a
  // function, which hands on the route but not the navigation object.
  return (
    <Stack.Navigator
      initialRouteName="Library"
      screenOptions={{ ...RouterOptions.header, headerLeft: () => <BackButton /> }}
    >
      <Stack.Screen
        name="Library"
        component={Library}
        initialParams={{ isInCalendarFabContext: false }}
        options={({ route }) => ({
          title: 'LIBRARY',
          // A tab of its own has nothing behind it.
          headerLeft: route.params.isInCalendarFabContext ? () => <BackButton /> : undefined,
        })}
      />
      <Stack.Screen
        name="CreateTeam"
        component={CreateTeam}
        options={{ presentation: 'modal', animation: 'slide_from_bottom', title: 'CREATE TEAM' }}
      />
      <Stack.Screen
        name="DateAndCalendarPicker"
        component={DateAndCalendarPicker}
        options={{ title: 'ADD TO CALENDAR' }}
      />
      <Stack.Screen name="EditSessionTemplate" options={{ headerShown: false }}>
        {({ route }) => <EditSessionTemplateWrapper route={route} />}
      </Stack.Screen>
      <Stack.Screen
        name="AddPrescribedExerciseSelectionList"
        component={AddPrescribedExerciseSelectionList}
        options={{ presentation: 'modal', title: 'EXERCISES' }}
      />
      <Stack.Screen
        name="ReorderWorkoutSets"
        component={ReorderWorkoutSetViewWrapper}
        options={{ presentation: 'modal', headerShown: false }}
      />
      <Stack.Screen
        name="FeaturedProgramList"
        component={FeaturedProgramList}
        options={{ presentation: 'modal', title: 'FREE PROGRAMS' }}
      />
    </Stack.Navigator>
  );
}
