/*
 * Runs navigate against real nested navigators: a root stack, tabs inside Home and a stack inside
 * the first tab. TeamChannel is both in the root and in the inner stack, which shows which of them
 * opens it.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react';
import { getCurrentRoute, navigate, navigationRef } from './navigation';

const Screen = () => null;
const Root = createNativeStackNavigator();
const Tabs = createBottomTabNavigator();
const Inner = createNativeStackNavigator();

const Calendar = () => (
  <Inner.Navigator>
    <Inner.Screen name="Calendar" component={Screen} />
    <Inner.Screen name="TeamChannel" component={Screen} />
  </Inner.Navigator>
);
const Home = () => (
  <Tabs.Navigator>
    <Tabs.Screen name="CalendarNav" component={Calendar} />
    <Tabs.Screen name="ChatNav" component={Screen} />
  </Tabs.Navigator>
);

const where = () => getCurrentRoute()?.name;
const routes = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

test('code outside the screens reaches every route, also before the first one is shown', () => {
  // No container is mounted yet, so the move waits for its ready event.
  navigate('TeamChannel', { teamId: 3 });
  expect(getCurrentRoute()).toBeUndefined();

  render(
    <NavigationContainer ref={navigationRef}>
      <Root.Navigator>
        <Root.Screen name="Home" component={Home} />
        <Root.Screen name="Logging" component={Screen} />
        <Root.Screen name="TeamChannel" component={Screen} />
        <Root.Screen name="Welcome" component={Screen} />
      </Root.Navigator>
    </NavigationContainer>,
  );
  // The innermost stack on screen that has the route opens it.
  expect(getCurrentRoute()).toMatchObject({ name: 'TeamChannel', params: { teamId: 3 } });
  // A second root route here would mean that the outer stack had opened TeamChannel.
  expect(routes()).toEqual(['Home']);

  act(() => navigate('Logging'));
  // Logging covers the tabs, so the path Home, ChatNav is searched for and sent as nested params;
  // going back to Home drops Logging.
  act(() => navigate('ChatNav'));
  expect([where(), routes()]).toEqual(['ChatNav', ['Home']]);

  act(() => navigationRef.resetRoot({ index: 0, routes: [{ name: 'Welcome' }] }));
  expect([where(), routes()]).toEqual(['Welcome', ['Welcome']]);
  // With Home gone, no mounted stack has Calendar and nothing is dispatched.
  act(() => navigate('Calendar'));
  expect(where()).toBe('Welcome');
});
