import type { SessionPreviewData } from '@/messaging/messageBody';
import type { Database } from '../database.ts';
import { found } from '../rules/errors.ts';
import { addReaction, markViewed, writeMessage } from '../rules/messages.ts';
import { streamFor, streamOfSession, streamOfTeam, streamWith } from '../rules/streams.ts';
import { tellOfTraining } from '../rules/tellOfTraining.ts';
import type { UserRow } from '../tables.ts';
import { actingAt } from './past.ts';
import type { World } from './world.ts';

const userOf = (db: Database, id: number) => found(db.get<UserRow>`SELECT * FROM user WHERE id = ${id}`);

/** What the coach talks about beside Varsity's channel: with athletes, in small channels and under a session. */
export function addConversations({ db, people, calendars, day, moment }: World) {
  const { coach, sam, kim, alex, pat, teammates } = people;

  /** So many days ago, at a time of that day. */
  const at = (daysAgo: number, clock: string) => moment(day(-daysAgo), clock);
  const say = (
    author: number,
    streamId: number,
    when: number,
    content: string,
    parentId: number | null = null,
  ) =>
    actingAt(when, () => {
      const user = userOf(db, author);
      return writeMessage(db, user, streamFor(db, user, streamId), { content, parentId, file: () => null });
    });
  const react = (author: number, streamId: number, when: number, message: number, reactionId: number) =>
    actingAt(when, () => {
      const user = userOf(db, author);
      addReaction(db, user, streamFor(db, user, streamId), message, reactionId);
    });
  const conversationWith = (athlete: number) => streamWith(db, userOf(db, coach), athlete);

  const morning = streamOfTeam(db, calendars.morning);
  const doors = say(coach, morning, at(9, '17:00'), 'The doors open at six this week.');
  const early = say(sam, morning, at(9, '17:20'), 'Early enough for me.', doors);
  say(coach, morning, at(9, '17:25'), 'I bring the coffee.', doors);
  react(coach, morning, at(9, '17:26'), early, 3);
  say(coach, streamOfTeam(db, calendars.evening), at(8, '16:00'), 'The rack on the left is being repaired.');
  say(coach, streamOfTeam(db, calendars.offSeason), at(8, '16:30'), 'Week five adds a set to everything.');
  // Nobody has said anything there yet.
  streamOfTeam(db, calendars.legacy);

  for (const [index, [athlete, question, answer]] of [
    [teammates[0], 'How was the first week?', 'Sore, but I want more.'] as const,
    [teammates[1], 'Your pull-ups are coming along.', 'Eight today!'] as const,
    [teammates[2], 'You missed Tuesday. All well?', 'Exams. I am back tomorrow.'] as const,
    [teammates[3], 'Are your shoes still slipping?', 'Not since I clean them.'] as const,
    [pat, 'Welcome to Varsity!', 'Thanks! Where do I find the plan?'] as const,
    [alex, 'Do you want a time for the row?', 'Just a hard effort, please.'] as const,
    [kim, 'New numbers for your squat are in.', 'Five kilograms more? Gulp.'] as const,
  ].entries()) {
    const stream = conversationWith(athlete);
    say(coach, stream, at(7, `${11 + index}:00`), question);
    say(athlete, stream, at(7, `${11 + index}:40`), answer);
    // The first ones were read, the others wait for the coach.
    if (index < 3) actingAt(at(7, '21:00'), () => markViewed(db, coach, stream));
  }

  const direct = conversationWith(sam);
  say(coach, direct, at(6, '18:05'), 'How did the squats feel?');
  say(sam, direct, at(6, '18:20'), 'Heavy, but every rep moved.');
  const slow = say(sam, direct, at(6, '18:21'), 'Only the last set was slow.');
  react(coach, direct, at(6, '18:22'), slow, 1);
  const plan = say(coach, direct, at(6, '18:24'), 'Then we stay at this weight for one more week.');
  react(sam, direct, at(6, '18:30'), plan, 4);
  say(sam, direct, at(3, '12:10'), 'Can I ride the bike in place of the rower?');
  const answer = say(coach, direct, at(3, '12:30'), 'Sure.');
  // Told of as a reply: older versions of the app could reply to single messages of a conversation, too.
  db.run`UPDATE notification SET notificationEventEnum = 7, title = 'Dana Brooks replied'
         WHERE cause = ${`comment ${answer}`}`;
  say(coach, direct, at(3, '12:31'), 'Same time, same effort.');

  const session = found(
    db.get<{ id: number; program_workout_id: number; day: string }>`
      SELECT id, program_workout_id, day FROM session
      WHERE user_id = ${sam} AND team_id = ${calendars.ofSam} AND day = ${day(-1)}`,
  );
  const preview: SessionPreviewData = {
    type: 0,
    sessionId: session.id,
    programWorkoutId: session.program_workout_id,
    athleteId: sam,
    teamId: calendars.ofSam,
    date: session.day,
  };
  // The notes that sam has shared.
  actingAt(at(1, '18:45'), () => tellOfTraining(db, userOf(db, sam), session.id));
  const comments = streamOfSession(db, session.program_workout_id);
  const praise = say(coach, comments, at(1, '19:00'), 'Great speed off the floor.');
  const shoes = say(sam, comments, at(1, '19:10'), 'New shoes!', praise);
  say(coach, comments, at(1, '19:12'), 'Wear them on test day.', praise);
  react(coach, comments, at(1, '19:13'), shoes, 1);
  react(sam, comments, at(1, '19:20'), praise, 3);
  say(
    coach,
    direct,
    at(1, '20:30'),
    `This is how I want to see it every time.META: ${JSON.stringify(preview)}`,
  );
}
