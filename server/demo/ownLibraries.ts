/*
 * Fills the demo's libraries with featured workouts that have no owner, then with workouts, an
 * exercise and a circuit for sam and for the coach. Each workout is described as a PlannedSession,
 * which addWorkout turns into rows. The accounts have to exist before, since the rows refer to
 * their ids.
 */
import { SYSTEM_USER } from '../rules/accounts.ts';
import { KILOGRAMS, REPS, SCORE, SECONDS, YARDS } from '../rules/kinds.ts';
import { featuredPicture } from './pictures.ts';
import { addWorkout, type PlannedSession } from './planning.ts';
import type { World } from './world.ts';
import { createWriter } from './writing.ts';

/** What people made for themselves, and the sessions that everybody is shown. */
export function addOwnLibraries({ db, people, library }: World) {
  const { reps, lift, percent, block, circuit, work } = createWriter(library);
  // drawPictures names this file after a key of LOGOS, so the two have to agree.
  db.update('user', SYSTEM_USER, { image: 'vantorix.png' });

  // Each title also has to be a key of FEATURED in pictures.ts, because only those get a drawing.
  const featured: PlannedSession[] = [
    {
      title: 'Hotel Room',
      instruction: 'No equipment, no noise.',
      blocks: [
        block('Push and Pull', reps('Push-Up', 4, 15), reps('Inverted Row', 4, 10)),
        block('Hold', work('Side Plank', [SECONDS], [[30], [30], [30]])),
      ],
    },
    { title: 'Ten Hard Minutes', blocks: [circuit('Bike Calories in Ten')] },
    {
      title: 'First Time with a Barbell',
      instruction: 'Start with the empty bar.',
      blocks: [
        block('Squat', lift('Back Squat', 3, 5, 45)),
        block('Press', lift('Overhead Press', 3, 5, 45)),
        block('Pull', lift('Deadlift', 1, 5, 95)),
      ],
    },
    { title: 'Rest Day', instruction: 'Go for a walk. Sleep early.', blocks: [] },
  ];
  // addWorkout returns the new id, which the update needs to add the picture: 'Hotel Room' gets
  // titled-hotel-room.png.
  for (const session of featured) {
    db.update('workout', addWorkout(db, session), { image: featuredPicture(session.title) });
  }

  for (const [ownerId, hill] of [
    [people.sam, 'Up the Hill'],
    [people.coach, 'Hill Repeats'],
  ] as const) {
    addWorkout(
      db,
      { title: 'Easy Pump', blocks: [block('Arms', lift('Biceps Curl', 3, 12), reps('Dip', 3, 12))] },
      ownerId,
    );
    addWorkout(
      db,
      {
        title: 'Squat and Row',
        instruction: 'Leave two in the tank.',
        blocks: [block('Squat', percent('Back Squat', 4, 5, 75)), circuit('Row and Burpee')],
      },
      ownerId,
    );
    // The id is kept because the circuit below contains this exercise.
    const swing = db.insert('exercise', {
      userId: ownerId,
      title: ownerId === people.sam ? 'heavy swing' : 'Two-Hand Swing',
      instructions: 'Hips, not arms',
      param1Type: REPS,
      param2Type: KILOGRAMS,
    });
    db.insert('exercise', { userId: ownerId, title: hill, param1Type: YARDS });
    const ladder = db.insert('circuit', {
      userId: ownerId,
      title: ownerId === people.sam ? 'Swing Ladder' : 'Swing Pyramid',
      instructions: '1 to 10 and back.',
      leaderboard: SCORE.time,
    });
    // Without a column list, the values have to follow the order of the table's columns.
    db.run`INSERT INTO circuit_exercise VALUES (${ladder}, 1, ${swing}), (${ladder}, 2, ${library.exercise('Burpee')})`;
  }
}
