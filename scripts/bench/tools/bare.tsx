/*
 * Mounts a single list inside tabs, a stack, navigation and a store, with hardly any code of its
 * own. The text travels from the store's initial state through the selector in the screen to the
 * list, and no action changes it, because the reducer returns the state it was given.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { configureStore } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { FlatList, Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider, useSelector } from 'react-redux';
import { useAppFonts } from '../../../src/common/kit/look/fonts';

// What any app that is made of these libraries costs before it does anything of its own.
const store = configureStore({ reducer: (state: string[] = ['Ready']) => state });
const Stack = createNativeStackNavigator();
const Tab = createBottomTabNavigator();

function Screen() {
  const texts = useSelector((state: string[]) => state);
  return <FlatList data={texts} renderItem={({ item }) => <Text>{item}</Text>} />;
}

const Tabs = () => (
  <Tab.Navigator>
    <Tab.Screen name="Screen" component={Screen} />
  </Tab.Navigator>
);

function BarePage() {
  // Draws nothing until the hook answers with something truthy, so the loading of the fonts is
  // part of what this page costs before its first text.
  if (!useAppFonts()) return null;
  return (
    <SafeAreaProvider>
      <Provider store={store}>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{ headerShown: false }}>
            <Stack.Screen name="Tabs" component={Tabs} />
          </Stack.Navigator>
        </NavigationContainer>
      </Provider>
    </SafeAreaProvider>
  );
}

registerRootComponent(BarePage);
