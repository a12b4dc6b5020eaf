import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import type { App } from './phone';

/** Each app loads modules of its own: these are those of the one that was opened last. */
const loadComponents = () => ({
  ...(require('@/logging/sets/ExerciseTable') as typeof import('@/logging/sets/ExerciseTable')),
  ...(require('@/logging/keypad/LoggingInput') as typeof import('@/logging/keypad/LoggingInput')),
});

/** The values that stand in the table of an exercise, row by row, and which rows are ticked off. */
export function readTable({ getStore }: App, exerciseId: number) {
  const { ExerciseTable } = loadComponents();
  render(
    <Provider store={getStore()}>
      <ExerciseTable exerciseId={exerciseId} canEdit={false} records={{}} />
    </Provider>,
  );
  const rows = screen.queryAllByRole('checkbox', { name: /^Set/ }).map((tick) => {
    const name = tick.getAttribute('aria-label') ?? '';
    const made = tick.getAttribute('aria-checked') !== 'true' ? 0 : name.endsWith('missed') ? 2 : 1;
    const cells = screen.getAllByRole('button', { name: new RegExp(`^${name.split(',')[0]}, .*: `) });
    return { made, texts: cells.map((cell) => cell.getAttribute('aria-label')?.match(/: ([^,]*)/)?.[1]) };
  });
  cleanup();
  return rows;
}

/** Goes to another tab with the keypad open, and presses there whatever keys lie over it. */
export function typeOnAnotherTab({ getStore }: App) {
  const { LoggingInput } = loadComponents();
  const Tabs = createBottomTabNavigator<{ History: undefined; Training: undefined }>();
  const navigation = createNavigationContainerRef<{ History: undefined; Training: undefined }>();
  render(
    <Provider store={getStore()}>
      <NavigationContainer ref={navigation}>
        <Tabs.Navigator>
          <Tabs.Screen name="History" component={LoggingInput} />
          <Tabs.Screen name="Training" component={LoggingInput} />
        </Tabs.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  act(() => navigation.navigate('Training'));
  for (const name of ['9', 'Log']) {
    for (const key of screen.queryAllByRole('button', { name })) fireEvent.click(key);
  }
  cleanup();
}
