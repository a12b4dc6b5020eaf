/*
 * Checks which calendar the training filter stops hiding after a join through the confirmation
 * screen. The real store starts with teams 7 and 41 hidden, a fake server answers both the lookup
 * of the code and the join, and a press of Connect sets everything off.
 */
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { ScreenStack } from '@/common/kit/screens/screen';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { ACTIONS } from '@/core/user/user';
import { setTeamFilter } from '@/training/training';
import { AccessCodeConfirmation } from './AccessCodeConfirmation';

const { dispatch, getState } = getStore();

// The code names team 41. An empty reply falls back to that id, so 41 leaves the filter and 7
// stays. A reply with team 7 takes precedence, so 7 leaves and 41 stays.
test.each([
  ['the one that the code names', {}, [7]],
  ['one that the two had shared before', { team_id: 7 }, [41]],
])('a calendar that was hidden shows again once it is joined: %s', async (_, reply, stillHidden) => {
  const server = fakeServer();
  const access = { team_id: 41, access_code: 'STRONG41', coach_name_last: 'Brooks', program_type: 0 };
  server.answer('POST v5/teamAccess/code', { body: access });
  server.answer('POST 1.0/user/payment/code', { body: reply });
  signIn({ id: 12, session_id: 'token' });
  dispatch({ type: ACTIONS.INITIALIZED, value: { id: 12 } });
  dispatch(setTeamFilter([7, 41]));
  const initialParams = { accessCode: 'STRONG41', skipWelcomeView: true };
  render(
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <NavigationContainer>
          <ScreenStack
            screens={{ AccessCodeConfirmation: { component: AccessCodeConfirmation, initialParams } }}
          />
        </NavigationContainer>
      </Provider>
    </Provider>,
  );
  // The button exists once both the looked-up code and the signed-in user's id are there, hence
  // the wait for it.
  fireEvent.click(await screen.findByRole('button', { name: 'Connect' }));
  await waitFor(() => expect(getState().training.filtered).toEqual(stillHidden));
});
