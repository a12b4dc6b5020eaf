/*
 * Serves athletes' sessions and their surveys, to the athletes themselves and to their coaches.
 * The reading routes first settle whose sessions may be seen, then find session ids and hand them
 * to describeSessions, which builds the payloads. A program workout and an athlete's session have
 * separate ids, and sessionOf leads from the first to the second. Survey answers are stored per
 * session and question, and reading them also looks up the athlete's previous answered session for
 * comparison.
 */
import { Type } from '@fastify/type-provider-typebox';
import type { ProgramWorkoutPayload, SurveyPayload } from '@/training/api';
import { answerIn, SURVEYS } from '../content/surveys.ts';
import type { Routes } from '../frame.ts';
import { personFor } from '../rules/access.ts';
import { sessionFor, sessionOf, sessionsBetween } from '../rules/athleteSessions.ts';
import { now } from '../rules/dates.ts';
import { bringBack } from '../rules/deleting.ts';
import { enter } from '../rules/entries.ts';
import { found, Refusal } from '../rules/errors.ts';
import { DayRange, daysOf, Id, IdList, idsOf, Moment } from '../rules/inputs.ts';
import { describeSessions } from '../rules/payloads.ts';

/**
 * The order is that of getUTCDay, where Sunday is 0.
 */
const WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

/** "Mon 03.11.24" */
function linkDate(day: string) {
  // For "2024-03-11" the parts give "Mon 03.11.24", with the month before the day. A date without
  // a time is parsed as midnight UTC, so the weekday must be read in UTC, too: getDay would say
  // Sunday on a server west of Greenwich.
  const [year, month, date] = day.split('-');
  return `${WEEKDAYS[new Date(day).getUTCDay()]} ${month}.${date}.${year.slice(2)}`;
}

/**
 * Sort keys are compared as strings, and only between sessions of one user.
 */
type DatedSession = { id: number; user_id: number; sort_key: string };
type Answer = { saved_workout_id: number; survey_question_answer_id: number; created_date: number };

/** Reading sessions: of days and weeks, one by one, and their readiness surveys. */
export const trainingRoutes: Routes = (app, { db }) => {
  app.get(
    '/3.0/athlete/programworkout/range',
    { schema: { querystring: DayRange } },
    (request): ProgramWorkoutPayload[] => {
      const { startDate, endDate } = daysOf(request.query, request.user);
      const sessionIds = sessionsBetween(db, request.user.id, startDate, endDate);
      return describeSessions(db, request, request.user, sessionIds);
    },
  );

  app.get(
    '/3.0/coach/athlete/programworkout/range/:athleteId',
    { schema: { params: Type.Object({ athleteId: Id }), querystring: DayRange } },
    (request): ProgramWorkoutPayload[] => {
      // The sessions are the athlete's, but daysOf works out the range for the caller, here the
      // coach.
      const athlete = personFor(db, request.user, request.params.athleteId);
      const { startDate, endDate } = daysOf(request.query, request.user);
      return describeSessions(db, request, athlete, sessionsBetween(db, athlete.id, startDate, endDate));
    },
  );

  app.get(
    '/v5/programWorkouts/:programWorkoutId/teams/:teamId',
    {
      schema: {
        params: Type.Object({ programWorkoutId: Id, teamId: Id }),
        querystring: Type.Object({ userId: Type.Optional(Id) }),
      },
    },
    (request): ProgramWorkoutPayload => {
      const athlete = personFor(db, request.user, request.query.userId);
      // One id goes in, so the single payload is taken out of the list.
      const { id } = sessionOf(db, athlete.id, request.params.programWorkoutId);
      return describeSessions(db, request, athlete, [id])[0];
    },
  );

  // Only the capital W sets this path apart from the link route below. Here the id is that of a
  // session, there that of a program workout.
  app.get(
    '/3.0/athlete/savedWorkout/:sessionId',
    { schema: { params: Type.Object({ sessionId: Id }) } },
    (request): ProgramWorkoutPayload[] => {
      const session = sessionFor(db, request.user, request.params.sessionId);
      return describeSessions(db, request, session.athlete, [session.id]);
    },
  );

  // A link names the program workout, whatever the path says.
  app.get(
    '/3.0/athlete/savedworkout/:programWorkoutId',
    { schema: { params: Type.Object({ programWorkoutId: Id }) } },
    ({ user, params }) => ({ date: linkDate(sessionOf(db, user.id, params.programWorkoutId).day) }),
  );

  // Always empty: sessions no longer have the feed whose cards are asked for here.
  app.get('/3.0/athlete/programworkout/feedItems', () => ({}));

  // The fixed word "surveys" wins over the :programWorkoutId parameter of the similar path,
  // whichever is registered first.
  app.get(
    '/3.0/athlete/savedworkout/surveys',
    { schema: { querystring: Type.Object({ swIds: IdList }) } },
    (request): SurveyPayload => {
      // Ids that belong neither to the caller nor to an athlete the caller coaches drop out
      // silently, so the reply may hold fewer sessions than were asked for.
      const sessions = db.all<DatedSession & { survey: number | null }>`
        SELECT id, user_id, sort_key, survey FROM session
        WHERE id IN (SELECT value FROM json_each(${idsOf(request.query.swIds)})) AND (
          user_id = ${request.user.id}
          OR user_id IN (SELECT athlete_id FROM coached_athlete WHERE coach_id = ${request.user.id})
        )`;
      // Every answered session of these athletes, the latest first: among them is the one before.
      const answered = db.all<DatedSession>`
        SELECT id, user_id, sort_key FROM session
        WHERE user_id IN (SELECT value FROM json_each(${sessions.map((session) => session.user_id)}))
          AND EXISTS (SELECT 1 FROM survey_answer WHERE saved_workout_id = session.id)
        ORDER BY sort_key DESC`;
      // Relies on the descending order: the first match is the latest one before the session. If
      // an athlete answered at keys a, b and c, the session at c gets the one at b, and the
      // session at a gets undefined.
      const previousOf = ({ user_id, sort_key }: DatedSession) =>
        answered.find((other) => other.user_id === user_id && other.sort_key < sort_key)?.id;
      // One query fetches the answers of the sessions and of those before them. The 0 fills the
      // place where there is none before.
      const answers = db.all<Answer>`
        SELECT * FROM survey_answer WHERE saved_workout_id IN (
          SELECT value FROM json_each(${sessions.flatMap((session) => [session.id, previousOf(session) ?? 0])})
        ) ORDER BY question`;
      // Without a previous session the id is undefined, which equals no stored id, so the result
      // is an empty list.
      const answersOf = (sessionId?: number) =>
        answers.filter((answer) => answer.saved_workout_id === sessionId);

      return Object.fromEntries(
        sessions.flatMap((session) => {
          // A session without a known survey is left out of the reply altogether.
          const survey = SURVEYS.find(({ id }) => id === session.survey);
          if (!survey) return [];
          // The previous session is chosen whatever survey it had, so its answers go through
          // answerIn with the id of the present survey.
          const previous = answersOf(previousOf(session));
          return [
            [
              session.id,
              {
                survey,
                user_survey_answers: answersOf(session.id).map(({ survey_question_answer_id }) => ({
                  survey_question_answer_id,
                })),
                previous_user_survey_answers: previous.map(({ survey_question_answer_id, created_date }) => ({
                  survey_question_answer_id: answerIn(survey.id, survey_question_answer_id),
                  created_date: new Date(created_date * 1000).toISOString(),
                })),
              },
            ],
          ];
        }),
      );
    },
  );

  app.post(
    '/3.0/athlete/survey/question/:questionId',
    {
      schema: {
        params: Type.Object({ questionId: Id }),
        body: Type.Object({
          saved_workout_id: Id,
          survey_question_answer_id: Id,
          enteredAt: Type.Optional(Moment),
        }),
      },
    },
    (request) => {
      const { questionId } = request.params;
      // An answer sent without a moment counts as given now. The same moment serves bringBack,
      // enter and the stored row.
      const { saved_workout_id, survey_question_answer_id, enteredAt = now() } = request.body;
      bringBack(db, saved_workout_id, request.device, { answer: enteredAt });
      const session = sessionFor(db, request.user, saved_workout_id);
      const survey = SURVEYS.find(({ id }) => id === session.survey);
      // The question must be part of this session's own survey. A session without a survey ends in
      // found in the same way as an unknown question.
      const question = found(survey?.survey_questions.find(({ id }) => id === questionId));
      if (!question.survey_question_answers.some(({ id }) => id === survey_question_answer_id)) {
        throw new Refusal(400, 'This answer belongs to another question');
      }
      // When enter declines, nothing is written, and the reply tells the device which answer is
      // stored. The key contains the question, so questions of one session are entered separately.
      if (!enter(db, session.id, `question ${questionId}`, request.device, enteredAt)) {
        return {
          stands: db.get`
            SELECT survey_question_answer_id FROM survey_answer
            WHERE saved_workout_id = ${session.id} AND question = ${questionId}`,
        };
      }
      // Sending the same answer again keeps its first date. Answer 5 given at 100 and sent again
      // at 200 stays at 100, while answer 6 at 200 replaces both values. The comparison sees the
      // old answer because SQLite evaluates all right-hand sides before it assigns.
      db.run`
        INSERT INTO survey_answer (saved_workout_id, question, survey_question_answer_id, created_date)
        VALUES (${session.id}, ${questionId}, ${survey_question_answer_id}, ${enteredAt})
        ON CONFLICT DO UPDATE SET
          created_date = iif(
            survey_question_answer_id = excluded.survey_question_answer_id, created_date, excluded.created_date
          ),
          survey_question_answer_id = excluded.survey_question_answer_id`;
    },
  );
};
