/*
 * Checks that a form opened in the standing card keeps its input when the connection drops. The
 * card is drawn online, the form is opened and filled in, and the same tree is drawn again
 * offline. `CardFrame` hides its content then but leaves it mounted, which is what this guards.
 */
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { OnlineContext } from '@/common/OnlineContext';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { userInitialized } from '@/core/user/user';
import { askIfCircuitIsSupported } from '@/leaderboard/api';
import type { TrainingBlock } from '@/training/trainingTransform';
import { CircuitStandingCard } from './CircuitStandingCard';

jest.mock('@/core/logger');

test('what is typed to verify the profile is still there when the signal comes and goes', async () => {
  getStore().dispatch(userInitialized({ id: 7 }));
  const server = fakeServer();
  server.answer('GET v5/circuits/31/revevOv/isSupportedCircuit', { body: { isSupportedCircuit: true } });
  server.answer('GET v5/circuits/31/revevOv/relationalStats', { body: { filters: {} } });
  // Awaited before the render, so that the answer about the circuit is already there when the card
  // is drawn.
  await askIfCircuitIsSupported(31);
  // Both drawings differ in `online` alone. The same components in the same places let React keep
  // their state.
  const draw = (online: boolean) => (
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <OnlineContext value={{ online }}>
          <NavigationContainer>
            <CircuitStandingCard block={{ comboId: 31, title: 'Long Row' } as TrainingBlock} />
          </NavigationContainer>
        </OnlineContext>
      </Provider>
    </Provider>
  );
  const { rerender } = render(draw(true));
  fireEvent.click(await screen.findByLabelText('Verify profile to see comparisons'));
  fireEvent.change(screen.getByLabelText('Weight (lb)'), { target: { value: '180' } });
  rerender(draw(false));
  // The query also finds what is merely transparent. A form that had been taken away or mounted
  // anew would not hold 180.
  expect(screen.getByDisplayValue('180')).toBeTruthy();
});
