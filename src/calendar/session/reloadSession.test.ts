/*
 * Reloads session 1 through the real store against a fake server, once for its blocks and once for
 * its survey answers. Both tests queue answers for a path and then check the state after each
 * reload, so the order of the answers is part of what is tested.
 */
import { waitFor } from '@testing-library/react';
import { fakeServer } from '@/app/fakeServer';
import { getStore } from '@/app/store';
import { find } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { SURVEYS } from '../../../server/content/surveys';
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
  // The records are stored as Kim's. The answers below do not name an athlete, so the last
  // expectation holds only if the reload carries the id over from the stored session.
  const { sessions, ...records } = flattenSessions(TrainingTransform.deserializeSessions([payload], KIM));
  dispatch({ type: ACTIONS.REPLACE_EXISTING_SESSIONS, sessions, ...records });

  server.answer(
    'GET 3.0/athlete/savedWorkout/1',
    { status: 500 },
    { body: [sessionPayload({ id: 1, blocks: [press] })] },
  );
  const blocks = () => find(getState().training.sessionLookup, 1)?.blocks;
  await dispatch(reloadSession(1));
  // The first answer is a failure, which must leave both blocks in place.
  expect(blocks()).toEqual([10, 20]);
  await dispatch(reloadSession(1));
  expect(blocks()).toEqual([20]);
  expect(find(getState().training.exerciseLookup, 200)).toMatchObject({ athleteId: KIM });
});

test('a coach who opens a session sees what its athlete has answered meanwhile, also when an older answer comes last', async () => {
  const [question] = SURVEYS[0].survey_questions;
  const [first, second] = question.survey_question_answers;
  // Called without arguments it gives a survey that nobody has answered yet.
  const surveyWith = (...answers: { id: number }[]) => ({
    1: {
      survey: SURVEYS[0],
      user_survey_answers: answers.map(({ id }) => ({ survey_question_answer_id: id })),
    },
  });
  const chosen = () => getState().training.surveyLookup[1]?.questions[0].selected;
  // Holds back the second survey answer until `resolve` is called, after the third has arrived.
  const { promise: late, resolve } = Promise.withResolvers<void>();
  server.answer(
    'GET 3.0/athlete/savedworkout/surveys',
    { body: surveyWith() },
    { body: surveyWith(first), after: late },
    { body: surveyWith(second) },
  );
  await dispatch(reloadSession(1));
  // The reload starts loading the survey without waiting for it, so the test has to wait for the
  // answer itself.
  await waitFor(() => expect(chosen()).toEqual([]));
  // Not awaited, so that this reload's survey is still on its way when the next one asks.
  dispatch(reloadSession(1));
  await dispatch(reloadSession(1));
  await waitFor(() => expect(chosen()).toEqual([second.id]));
  resolve();
  // Gives the late answer a turn to reach the store. Without this pause the last check could pass
  // before the older answer had any chance to overwrite the newer one.
  await new Promise((settled) => setTimeout(settled));
  expect(chosen()).toEqual([second.id]);
});
