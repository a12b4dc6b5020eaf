import { getStore } from '@/app/store';
import { AppReady } from '@/core/device/AppReady';
import { deserializeSurvey } from '@/training/survey';
import { sessionPayload } from '@/training/testing';
import { ACTIONS, surveyDataLoaded } from '@/training/training';
import { SURVEYS } from '../../../server/content/surveys.ts';
import { authRectifier } from '../../../src/app/rectifiers/rectifiers';
import { toRecords } from './twoYears';

const SESSIONS_A_WEEK = 2;
/** Somebody else's records stand between two sessions of a person. */
const IDS_A_SESSION = 600;

/** A week of training some weeks ago, as the server answers it. */
function weekOfTraining(person: number, weeksAgo: number) {
  return Array.from({ length: SESSIONS_A_WEEK }, (_, index) => {
    const id = 50_000_000 + ((person * 600 + weeksAgo) * SESSIONS_A_WEEK + index) * IDS_A_SESSION;
    const date = new Date(Date.now() - (7 * weeksAgo + 2 * index) * 86_400_000).toISOString().slice(0, 10);
    const blocks = [1, 2, 3].map((block) => ({
      id: id + block * 40,
      exercises: [1, 2].map((exercise) => ({ id: id + block * 40 + exercise * 10, param_count: 4 })),
    }));
    return sessionPayload({ id, date, blocks });
  });
}

/** Each session is done, and was begun with the survey. */
const surveysOf = (sessionIds: number[]) =>
  deserializeSurvey(
    Object.fromEntries(
      sessionIds.map((id) => [
        id,
        {
          survey: SURVEYS[0],
          user_survey_answers: [114, 123, 135, 142, 151].map((answer) => ({
            survey_question_answer_id: answer,
          })),
        },
      ]),
    ),
  );

// Called by the benchmark from outside the page.
Object.assign(globalThis, {
  /** Stores weeks of training as the app does when it has loaded them: the user's own, or those of a coach's athletes. */
  async storeTraining({ weeks, athletes = [null] }: { weeks: number; athletes?: (number | null)[] }) {
    // Modules are loaded when they are first used: nothing gets ready without these.
    if (!authRectifier) throw new Error('Stored without the rectifiers');
    await AppReady.getInstance().ready();
    const { dispatch } = getStore();
    for (const athleteId of athletes) {
      for (let weeksAgo = 3; weeksAgo < weeks + 3; weeksAgo += 1) {
        const payloads = weekOfTraining(athleteId ?? 0, weeksAgo);
        const records = toRecords(payloads, athleteId);
        dispatch(
          athleteId
            ? { type: ACTIONS.CONTEXT_SESSIONS_LOADED, id: athleteId, ...records }
            : { type: ACTIONS.SESSIONS_LOADED, ...records },
        );
        dispatch(surveyDataLoaded(surveysOf(Object.keys(records.sessionsById).map(Number))));
      }
    }
    await dispatch((_dispatch, _getState, { writeNow }) => writeNow());
  },
});
