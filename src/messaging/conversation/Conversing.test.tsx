/*
 * Drives Conversing against a fake server through one race: a reaction is sent, its answer is
 * lost, it is sent again, and the second answer comes after the picker has been opened for another
 * message. The picker must still be there, and the user must have been told of no failure.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { use } from 'react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { AppReady } from '@/core/device/AppReady';
import { ServerDataContext, serverDataStore } from '@/core/server/serverData';
import { signIn } from '@/core/user/authStore';
import { ConversationContext } from './ConversationContext';
import { Conversing } from './Conversing';

jest.mock('@/core/logger');

const server = fakeServer();

/**
 * Two plain buttons take the place of the bubbles. They have to stand inside Conversing, as react
 * in the context's default value does nothing.
 */
function Messages() {
  const { streamId, react } = use(ConversationContext);
  return [1, 2].map((id) => (
    <button
      key={id}
      type="button"
      aria-label={`Message ${id}`}
      onClick={() => react({ place: { streamId, id }, reactions: [], top: 0 })}
    />
  ));
}

test('a reaction whose first answer is lost has been sent, and its late answer closes nothing opened since', async () => {
  await AppReady.getInstance().ready();
  signIn({ id: 12, session_id: 'token' });
  const { promise, resolve } = Promise.withResolvers<void>();
  const call = 'PUT v5/messaging/streams/7/comments/1/reactions';
  server.answer('GET v5/messaging/reactions', { body: [{ reactionId: 1, emoji: '👍' }] });
  // The first call gets no answer; the second is held back until resolve is called.
  server.answer(call, { isLost: true }, { after: promise, body: { id: 1 } });
  render(
    <Provider store={getStore()}>
      <Provider store={serverDataStore} context={ServerDataContext}>
        <Conversing streamId={7}>
          <Messages />
        </Conversing>
      </Provider>
    </Provider>,
  );
  fireEvent.click(screen.getByLabelText('Message 1'));
  fireEvent.click(await screen.findByLabelText('React with 👍'));
  await waitFor(() => expect(server.callsOf(call)).toHaveLength(2));

  // This sets a new target, so the close that belongs to message 1 no longer matches the current
  // one and leaves the picker open.
  fireEvent.click(screen.getByLabelText('Message 2'));
  await act(async () => resolve());
  expect(screen.getByLabelText('React with 👍')).toBeTruthy();
  expect(getState().userFeedback).toBeNull();
});
