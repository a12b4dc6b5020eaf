import { createEvent, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { fakeServer } from '@/app/fakeServer';
import { getState, getStore } from '@/app/store';
import { userInitialized } from '@/core/user/user';
import { find } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { ExerciseTable } from './ExerciseTable';

const [EXERCISE, OWN_CALENDAR] = [11, 12];
const server = fakeServer();
const { dispatch } = getStore();
const exercise = () => find(getState().training.exerciseLookup, EXERCISE);

/** Three sets of an own session, as they are corrected in the history. */
function openTable(made: 0 | 1) {
  const sets = { param_1_made: made, param_2_made: made, param_3_made: made, completed: made === 1 };
  const payload = sessionPayload({
    id: 100,
    team_id: OWN_CALENDAR,
    team_org_id: null,
    blocks: [{ id: 10, exercises: [{ id: EXERCISE, ...sets }] }],
  });
  const records = flattenSessions(TrainingTransform.deserializeSessions([payload]));
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, ...records });
  return render(
    <Provider store={getStore()}>
      <ExerciseTable exerciseId={EXERCISE} canEdit={false} records={{}} />
    </Provider>,
  );
}

beforeEach(() => {
  server.reset();
  dispatch(userInitialized({ id: 7, personalTeam: { id: OWN_CALENDAR } }));
});

test('a set that was added to a finished exercise by mistake goes again, and the exercise is finished', () => {
  const { unmount } = openTable(1);
  fireEvent.click(screen.getByRole('button', { name: 'Add a set' }));
  expect(exercise()).toMatchObject({ instanceSetCount: 4, completed: false });
  fireEvent.click(screen.getByRole('button', { name: 'Remove the last set' }));
  expect(exercise()).toMatchObject({ instanceSetCount: 3, setCount: 3, completed: true });
  unmount();
});

test('whoever taps twice ticks off once', () => {
  const { unmount } = openTable(0);
  // At one moment, however long a busy machine takes between them.
  function tap(name: string) {
    const box = screen.getByRole('checkbox', { name });
    const click = createEvent.click(box);
    Object.defineProperty(click, 'timeStamp', { value: 1000 });
    fireEvent(box, click);
  }
  tap('Set 2');
  tap('Set 2');
  expect(exercise()).toMatchObject({ param_1_made: 0, param_2_made: 1, param_3_made: 0 });
  tap('All sets');
  tap('All sets');
  expect(exercise()).toMatchObject({ param_1_made: 1, param_2_made: 1, param_3_made: 1 });
  unmount();
});
