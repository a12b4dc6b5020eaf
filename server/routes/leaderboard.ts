/*
 * Ranks the results athletes logged for the blocks of one session, and lets a user like or unlike
 * a result. Both GET routes go through one function, which checks access, reads the results in a
 * single query, then groups, sorts and words them in memory; they differ only in whether a team
 * narrows the boards. The like route works as a toggle: it finds the result, checks that the user
 * may read a session it appears on, then adds or removes the like together with its notification.
 */
import { type Static, Type } from '@fastify/type-provider-typebox';
import type { FastifyRequest } from 'fastify';
import type { BlockBoardsReply } from '@/leaderboard/api';
import type { Routes } from '../frame.ts';
import { coachesTeam, isMember, mayReadProgramWorkout, personFor } from '../rules/access.ts';
import { found, notFound } from '../rules/errors.ts';
import { Id } from '../rules/inputs.ts';
import { notify, takeBackNotifications } from '../rules/notify.ts';
import { pastPerformances } from '../rules/pastPerformances.ts';
import { thumbnailAddress } from '../rules/pictures.ts';
import { compareScores, scoreText } from '../rules/scores.ts';
import { mayCommentIn } from '../rules/streams.ts';
import type { TeamRow } from '../tables.ts';

/** Which people are on the boards, and whose past performances come with them. */
const Choice = Type.Object({
  gender: Type.Optional(Type.Integer({ minimum: 0, maximum: 3 })),
  userId: Type.Optional(Id),
});

/** Kind of notification. */
const LEADERBOARD_LIKE = 16;

/**
 * A row of the query in boards, one per result and board. workoutSetId is the block of the session
 * asked for, which can differ from the copy the athlete did. kind is never 0 and score is above 0,
 * because the query leaves out the rest. liked is 0 or 1 and speaks of the user who asks, not of
 * the athlete.
 */
type Result = {
  sws_id: number;
  workoutSetId: number;
  kind: number;
  score: number;
  user_id: number;
  name: string;
  image: string | null;
  like_count: number;
  liked: number;
};

/**
 * A logged result joined with its session. id is that of the saved_workout_set, the key that
 * result_like rows point to. program_workout_id is the fallback when the address names no session
 * sharing the block, and team_id leads to the calendar that decides whether the athlete is
 * notified.
 */
type Liked = {
  id: number;
  user_id: number;
  saved_workout_id: number;
  workout_set_id: number | null;
  program_workout_id: number;
  team_id: number;
};

export const leaderboardRoutes: Routes = (app, { db }) => {
  /** The boards of a session's blocks. Copies of a program's block share one, wherever they were placed. */
  function boards(
    request: FastifyRequest,
    programWorkoutId: number,
    teamId: number | null,
    { gender = 0, userId }: Static<typeof Choice>,
  ): BlockBoardsReply & { metaData: object } {
    const { user } = request;
    if (!mayReadProgramWorkout(db, user, programWorkoutId)) throw notFound();
    // A coach sees them as the athlete does whose session it is.
    const athlete = personFor(db, user, userId);
    // With a team, one of three must hold: the user coaches it, or the athlete is a member, or the
    // athlete owns it. Membership is tested for the athlete and not for the user, so the boards
    // match the person they are opened for. Without a team there is nothing to check here.
    const belongs =
      teamId === null ||
      coachesTeam(db, user.id, teamId) ||
      isMember(db, athlete.id, teamId) ||
      db.get`SELECT 1 FROM team WHERE id = ${teamId} AND owner_id = ${athlete.id}`;
    if (!belongs) throw notFound();

    // Whoever hides from strangers is still seen by the own team. Those who follow a program are strangers.
    const results = db.all<Result>`
      SELECT result.id AS sws_id, board.id AS workoutSetId, board.leaderboardType AS kind, test_data_1 AS score,
        user.id AS user_id, trim(name_first || ' ' || name_last) AS name, image,
        (SELECT count(*) FROM result_like WHERE saved_workout_set_id = result.id) AS like_count,
        EXISTS (
          SELECT 1 FROM result_like WHERE saved_workout_set_id = result.id AND user_id = ${user.id}
        ) AS liked
      FROM program_workout
      JOIN workout_set AS board ON board.workout_id = program_workout.workout_id OR board.id IN (
        -- Of a block that the coach has taken out, what athletes had done by then stays.
        SELECT workout_set_id FROM saved_workout JOIN saved_workout_set ON saved_workout_id = saved_workout.id
        WHERE program_workout_id = ${programWorkoutId}
      )
      JOIN workout_set AS twin
        ON twin.id IN (board.id, board.origin_id) OR twin.origin_id IN (board.id, board.origin_id)
      JOIN saved_workout_set AS result ON result.workout_set_id = twin.id
      JOIN saved_workout ON saved_workout.id = saved_workout_id
      JOIN user ON user.id = user_id
      WHERE program_workout.id = ${programWorkoutId} AND board.leaderboardType <> 0 AND test_data_1 > 0
        AND disabled_at IS NULL AND (
          NOT exclude_from_leaderboards OR user.id = ${user.id}
          OR ${teamId} IN (SELECT id FROM team WHERE type <> 2)
        )
        AND (${gender} = 0 OR gender_enum = ${gender})
        AND (
          ${teamId} IS NULL
          OR user.id IN (SELECT user_id FROM running_license WHERE team_id = ${teamId})
          OR user.id = (SELECT owner_id FROM team WHERE id = ${teamId})
        )`;

    // A board without results gets no key in either record, since the groups are built from result
    // rows.
    const leaderboardData: BlockBoardsReply['leaderboardData'] = {};
    const userResults: BlockBoardsReply['userResults'] = {};
    const byBoard = Map.groupBy(results, ({ workoutSetId }) => workoutSetId);
    for (const [workoutSetId, ofBoard] of byBoard) {
      // The kind belongs to the board, so the first row speaks for its whole group; a group has at
      // least one row.
      const compare = compareScores(ofBoard[0].kind);
      ofBoard.sort((a, b) => compare(a.score, b.score));
      // Worded only after the sort, so that texts and ofBoard share their indexes below.
      const texts = ofBoard.map(({ kind, score }) => scoreText(kind, score, Boolean(user.use_metric)));
      // Results that read the same share a rank, and the next one skips ahead: texts of 100, 95,
      // 95 and 90 rank 1, 2, 2 and 4. Comparing texts rather than scores means that two scores
      // which differ only by what the wording rounds away also tie.
      leaderboardData[workoutSetId] = ofBoard.map((result, index) => {
        const text = texts[index];
        const row = {
          sws_id: result.sws_id,
          workoutSetId,
          ranking: 1 + texts.indexOf(text),
          athleteName: result.name,
          athleteResult: text,
          value: text,
          profileImageUrl: thumbnailAddress(request, result.image),
          like_count: result.like_count,
          liked: Boolean(result.liked),
          isCurrentUser: result.user_id === user.id,
        };
        // Of an athlete who did the session twice the better result counts.
        if (row.isCurrentUser) userResults[workoutSetId] ??= row;
        return row;
      });
    }
    // Past performances are those of the athlete, while userResults, liked and isCurrentUser go by
    // the user who asks, even when userId names somebody else.
    return {
      leaderboardData,
      userResults,
      pastPerformances: pastPerformances(db, user, athlete, programWorkoutId),
      metaData: {},
    };
  }

  /** The session on which somebody has seen a result: copies of a program's block share a board. */
  const sessionOfBoard = (programWorkoutId: string, result: Liked) =>
    db.get<{ id: number }>`
      SELECT program_workout.id FROM program_workout
      JOIN workout_set AS board USING (workout_id)
      JOIN workout_set AS twin
        ON twin.id IN (board.id, board.origin_id) OR twin.origin_id IN (board.id, board.origin_id)
      WHERE program_workout.id = ${Number(programWorkoutId) || 0} AND twin.id = ${result.workout_set_id}`
      ?.id ?? result.program_workout_id;

  // The app may not know the team and the session that the address names: then the result's own counts.
  app.post(
    '/1.0/athlete/leaderboard/likeResult/:teamId/:programWorkoutId/:swsId',
    {
      schema: { params: Type.Object({ teamId: Type.String(), programWorkoutId: Type.String(), swsId: Id }) },
    },
    ({ user, params }) => {
      // The same bound on the score as on the boards: a result that no board would show cannot be
      // liked either.
      const result = found(
        db.get<Liked>`
          SELECT result.id, user_id, saved_workout_id, workout_set_id, program_workout_id, team_id
          FROM saved_workout_set AS result JOIN session ON session.id = saved_workout_id
          WHERE result.id = ${params.swsId} AND test_data_1 > 0`,
      );
      if (!mayReadProgramWorkout(db, user, sessionOfBoard(params.programWorkoutId, result))) throw notFound();
      // Deleting first tells which way the toggle goes: a removed row means that the like existed,
      // and the request ends after taking it back.
      const isTakenBack = db.run`
        DELETE FROM result_like WHERE saved_workout_set_id = ${result.id} AND user_id = ${user.id}`;
      // Liking and unliking must build the same text, as it is what ties a notification to its
      // like: user 7 liking result 12 gives "like of 12 by 7".
      const cause = `like of ${result.id} by ${user.id}`;
      if (isTakenBack) {
        takeBackNotifications(db, cause);
        return;
      }
      db.run`INSERT INTO result_like (saved_workout_set_id, user_id) VALUES (${result.id}, ${user.id})`;
      // Whoever has left the team hears no more of it.
      const calendar = found(db.get<TeamRow>`SELECT * FROM team WHERE id = ${result.team_id}`);
      // The like is stored in either case; an athlete who may no longer comment in the calendar
      // just drops out of the recipients.
      notify(db, user.id, cause, mayCommentIn(db, result.user_id, calendar) ? [result.user_id] : [], {
        type: LEADERBOARD_LIKE,
        title: 'Leaderboard',
        body: `${user.name_first} liked your result`,
        referenceId: result.id,
        metadata: { savedWorkoutId: result.saved_workout_id, savedWorkoutSetId: result.id },
      });
    },
  );

  // Null for the team lifts the team filter, so results from outside any one team count, but those
  // who hide from leaderboards are left out, except for the user's own.
  app.get(
    '/3.0/athlete/leaderboard/:programWorkoutId',
    { schema: { params: Type.Object({ programWorkoutId: Id }), querystring: Choice } },
    (request) => boards(request, request.params.programWorkoutId, null, request.query),
  );

  app.get(
    '/3.0/athlete/leaderboard/:teamId/:programWorkoutId',
    { schema: { params: Type.Object({ teamId: Id, programWorkoutId: Id }), querystring: Choice } },
    (request) => {
      const { teamId, programWorkoutId } = request.params;
      // The session goes before the team here, the reverse of the address. Both are numbers, so
      // the compiler would not notice a swap.
      return boards(request, programWorkoutId, teamId, request.query);
    },
  );
};
