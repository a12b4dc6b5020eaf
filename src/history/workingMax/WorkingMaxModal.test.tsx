/*
 * Renders the card and the modal against a fake server and reads the outcome from the outbox and
 * from the button's label. The hooks read both the app store and the store of server data, so both
 * providers are needed.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { userInitialized } from '@/core/user/user';
import { WorkingMax } from './WorkingMax';
import { WorkingMaxModal } from './WorkingMaxModal';

jest.mock('@/core/logger');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Without focus, saving would return before it reaches the outbox. Going back does nothing here,
  // so the modal stays mounted for a second press on Save.
  useNavigation: () => ({ isFocused: () => true, goBack: () => {} }),
}));

const server = fakeServer();

const show = (content: React.ReactNode) =>
  render(
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        {content}
      </Provider>
    </Provider>,
  );

test('a working max that nobody has typed is not saved over a newer one', async () => {
  getStore().dispatch(userInitialized({ id: 7 }));
  server.answer('GET v5/users/7/workingMaxes/31', { body: { value: 315, isMetric: false } });
  // The post is lost, so a saved max remains in the outbox, where it can be counted.
  server.answer('POST v5/userWorkingMaxes', { isLost: true });
  const params = { exerciseId: 31, exerciseTitle: 'Back Squat', userId: 7 };
  const props = { route: { params } } as React.ComponentProps<typeof WorkingMaxModal>;
  show(<WorkingMaxModal {...props} />);
  const field = await screen.findByDisplayValue('315');
  fireEvent.click(screen.getByText('Save'));
  expect(getState().outbox).toEqual({});
  fireEvent.change(field, { target: { value: '320' } });
  fireEvent.click(screen.getByText('Save'));
  expect(Object.values(getState().outbox)).toHaveLength(1);
});

test('a working max that has not come is not heard as none', async () => {
  // The entry left in the outbox by the test before is for exercise 31, so nothing stands in for
  // the lost answer about 32.
  server.answer('GET v5/users/7/workingMaxes/32', { isLost: true });
  show(<WorkingMax userId={7} exerciseId={32} exerciseTitle="Bench Press" />);
  expect(await screen.findByRole('button', { name: 'Working max: Not loaded' })).toBeTruthy();
});
