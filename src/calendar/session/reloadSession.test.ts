import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { find } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { reloadSession } from './reloadSession';

const KIM = 40;

const server = fakeServer();
const { dispatch, getState } = getStore();

test('what a coach has taken out of an athlete’s session is gone, and the rest stays the athlete’s', async () => {
  const [squat, press] = [
    { id: 10, exercises: [{ id: 100 }] },
    { id: 20, exercises: [{ id: 200 }] },
  ];
  const payload = sessionPayload({ id: 1, blocks: [squat, press] });
  const { sessions, ...records } = flattenSessions(TrainingTransform.deserializeSessions([payload], KIM));
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, sessions, ...records });

  server.answer(
    'GET 3.0/athlete/savedWorkout/1',
    { status: 500 },
    { body: [sessionPayload({ id: 1, blocks: [press] })] },
  );
  const blocks = () => find(getState().training.sessionLookup, 1)?.blocks;
  await dispatch(reloadSession(1));
  expect(blocks()).toEqual([10, 20]);
  await dispatch(reloadSession(1));
  expect(blocks()).toEqual([20]);
  expect(find(getState().training.exerciseLookup, 200)).toMatchObject({ athleteId: KIM });
});
