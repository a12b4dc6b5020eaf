import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { DateAndCalendarPicker } from '@/calendar/adding/DateAndCalendarPicker';
import { BackButton } from '@/common/kit/buttons/BackButton';
import { RouterOptions } from '@/common/kit/screens/RouterOptions';
import { Library } from './Library';
import type { LibraryRoutes } from './routes';

const Stack = createNativeStackNavigator<LibraryRoutes>();

export function LibraryNav() {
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
        name="DateAndCalendarPicker"
        component={DateAndCalendarPicker}
        options={{ title: 'ADD TO CALENDAR' }}
      />
    </Stack.Navigator>
  );
}
