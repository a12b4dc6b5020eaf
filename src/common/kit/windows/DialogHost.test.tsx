/*
 * Holds dialogs and menus to one answer each, even if a second tap arrives before the button is
 * gone. Both hosts are mounted, so the two kinds go through the same steps.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { showActionSheet } from '@/platform/windows/actionSheet';
import { showAlert } from '@/platform/windows/dialog';
import { ActionSheetHost } from './ActionSheetHost';
import { DialogHost } from './DialogHost';

test.each([
  ['a dialog', (copy: () => void) => showAlert('Copy?', '', [{ text: 'Copy', onPress: copy }])],
  ['a menu', (copy: () => void) => showActionSheet({ options: ['Copy'] }, copy)],
])('two taps that come before a busy phone has closed %s are one answer', (_, ask) => {
  const copy = jest.fn();
  render(
    <SafeAreaProvider>
      <DialogHost />
      <ActionSheetHost />
    </SafeAreaProvider>,
  );
  act(() => ask(copy));
  const button = screen.getByRole('button', { name: 'Copy' });
  // Both clicks share one outer `act`: with one for each, React could take the button away in
  // between, and the second click would prove nothing.
  act(() => {
    fireEvent.click(button);
    fireEvent.click(button);
  });
  expect(copy).toHaveBeenCalledTimes(1);
  expect(screen.queryByRole('button')).toBeNull();
});
