/*
 * Sets up the stack of history screens: the list comes first, the history of one item opens from
 * it, and the working max is edited in a modal. The same stack serves as a tab or as a window, and
 * differs only in the back button of its first screen.
 */
import { useRoute } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { BackButton } from '@/common/kit/buttons/BackButton';
import { RouterOptions } from '@/common/kit/screens/RouterOptions';
import { screenLayout } from '@/common/kit/screens/screenLayout';
import { ExerciseList } from './ExerciseList';
import { HistoryTabView } from './HistoryTabView';
import type { HistoryRoutes } from './routes';
import { WorkingMaxModal } from './workingMax/WorkingMaxModal';

const Stack = createNativeStackNavigator<HistoryRoutes>();

/** What has been done before: a tab of athletes, and a window over the other screens. */
export function History() {
  // Read outside the navigator below, so this is the route that holds the whole stack, not one of
  // its screens. In a tab, the undefined `headerLeft` overrides the back button from
  // `screenOptions`; otherwise spreading false adds nothing and the button stays.
  const isTab = useRoute().name === 'HistoryNav';
  return (
    <Stack.Navigator
      initialRouteName="CompletedExercisesList"
      screenOptions={{ ...RouterOptions.header, headerLeft: () => <BackButton /> }}
      screenLayout={screenLayout}
    >
      <Stack.Screen
        name="CompletedExercisesList"
        component={ExerciseList}
        // A tab has nothing behind it.
        options={{ title: 'HISTORY', ...(isTab && { headerLeft: undefined }) }}
      />
      <Stack.Screen name="HistoryView" component={HistoryTabView} options={{ title: '' }} />
      <Stack.Screen
        name="EditWorkingMax"
        component={WorkingMaxModal}
        options={{ title: 'WORKING MAX', presentation: 'modal' }}
      />
    </Stack.Navigator>
  );
}
