/*
 * Builds sessions as PlannedSession values, without a date or an owner. The caller passes in a
 * Writer, whose functions make the blocks, and gets back fixed sessions along with two functions,
 * for the sessions in which a distance or a duration varies.
 */
import { LINEAR, METERS, MILES, REPS, TIME } from '../rules/kinds.ts';
import type { PlannedSession } from './planning.ts';
import { sets, type Writer } from './writing.ts';

/**
 * The order counts, as allRound takes names from the front: 12 ends with Dead Bug, and 25 uses up
 * the list. A larger count would give no more than 25 blocks, without an error.
 */
const ALL_ROUND =
  'Goblet Squat, Push-Up, Dumbbell Row, Walking Lunge, Dip, Face Pull, Hip Thrust, Chin-Up, Calf Raise, Inverted Row, Biceps Curl, Dead Bug, Reverse Lunge, Overhead Press, Lat Pulldown, Nordic Curl, Triceps Pushdown, Bulgarian Split Squat, Incline Bench Press, Seated Cable Row, Pallof Press, Hanging Leg Raise, Ab Wheel Rollout, Kettlebell Swing, Burpee'.split(
    ', ',
  );

/** What people put on their own calendars. */
export function writeOwnSessions({ work, reps, lift, percent, block, circuit }: Writer) {
  /** A block for each exercise. */
  const allRound = (title: string, count: number): PlannedSession => ({
    title,
    blocks: ALL_ROUND.slice(0, count).map((exercise) => block('', reps(exercise, 2, 12))),
  });

  return {
    circuit: {
      title: 'Garage Circuit',
      blocks: [circuit('Engine Ladder'), block('Arms', lift('Biceps Curl', 3, 12, 25))],
    },
    empty: { title: 'Open Gym', blocks: [] },
    mixed: {
      title: 'Heavy and Hard',
      blocks: [
        block('Squat', percent('Back Squat', 3, 3, 85)),
        block('Deadlift', work('Deadlift', [REPS, LINEAR], sets(3, 5, 10))),
        circuit('Row and Burpee'),
      ],
    },
    dozen: allRound('Garage Dozen', 12),
    wholeGym: allRound('The Whole Gym', 25),
    // The run is one set with one value, so run(3) plans [[3]] in miles.
    run: (miles: number): PlannedSession => ({
      title: 'Easy Run',
      blocks: [block('Run', work('Run', [MILES], [[miles]]))],
    }),
    engine: (holdSeconds: number): PlannedSession => ({
      title: 'Engine',
      blocks: [
        block('Row', work('Rowing', [METERS, TIME], sets(3, 500, 120))),
        block('Hold', work('Plank', [TIME], sets(3, holdSeconds))),
      ],
    }),
  };
}
