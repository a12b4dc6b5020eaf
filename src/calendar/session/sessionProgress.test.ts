/*
 * Checks which start button a session shows, if any, for different traces of use. A helper turns a
 * short description of the case into a payload, flattens it into records and builds the lookups
 * that the progress is worked out from.
 */
import { merge } from '@/training/lookup';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { TrainingTransform } from '@/training/trainingTransform';
import { getSessionProgress } from './sessionProgress';

type Payload = Parameters<typeof sessionPayload>[0];
type Given = { saved?: Payload['saved']; sets?: object; blocks?: []; athleteId?: number; readiness?: number };

/**
 * Unless `blocks` is given, the session has one block with one exercise, and `sets` adds fields to
 * that exercise.
 */
function progressOf({ saved, sets, blocks, athleteId, readiness }: Given) {
  const payload = sessionPayload({
    id: 1,
    saved,
    blocks: blocks ?? [{ id: 10, exercises: [{ id: 100, ...sets }] }],
  });
  const records = flattenSessions(TrainingTransform.deserializeSessions([payload], athleteId));
  return getSessionProgress(records.sessions[1], {
    blockLookup: merge({}, records.blocks),
    exerciseLookup: merge({}, records.exercises),
    surveyLookup: readiness ? { 1: { ...SURVEY, averageReadinessScore: readiness } } : {},
  });
}

const SURVEY = { id: 1, surveyId: 1, questions: [], surveyItemsCompleted: 1, totalSurveyItems: 1 };
/**
 * An end 20 seconds later stays under the 30 that count as recorded, so in that row it is the
 * completed flag that hides the button.
 */
const STARTED = 1_710_000_000;

test.each<[string, Given, string | false]>([
  ['untouched', {}, 'Start Session'],
  ['started and left', { saved: { timestamp_started: STARTED } }, 'Resume Session'],
  [
    'an athlete’s, as the coach sees it',
    { athleteId: 7, saved: { timestamp_started: STARTED } },
    'Log for Athlete',
  ],
  ['with one made set', { sets: { param_2_made: 1 } }, false],
  ['with an answer about readiness', { readiness: 3.5 }, false],
  ['with an intensity', { saved: { rpe: 6 } }, false],
  [
    'done within seconds',
    { saved: { completed: true, timestamp_started: STARTED, timestamp_completed: STARTED + 20 } },
    false,
  ],
  [
    'with its end before its start',
    {
      blocks: [],
      saved: { completed: true, timestamp_started: STARTED, timestamp_completed: STARTED - 600 },
    },
    'Resume Session',
  ],
  ['empty', { blocks: [] }, 'Start Session'],
])('a session %s', (_case, given, button) => {
  const { shouldShowButton, buttonText } = progressOf(given);
  // Gives false for a hidden button and its text for a visible one, so a single column covers both
  // results.
  expect(shouldShowButton && buttonText).toBe(button);
});
