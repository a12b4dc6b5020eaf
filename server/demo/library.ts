/*
 * Puts the shared exercises and circuits into the database under the system user and returns
 * lookups for them by title. Exercises go in first, because circuits refer to them by id. Titles
 * are the only keys between the lists, the lookups and the code that plans with them, so a
 * misspelt one stops the setup with an error.
 */
import type { Database } from '../database.ts';
import { SYSTEM_USER } from '../rules/accounts.ts';
import {
  CALORIES,
  FEET,
  HEIGHT,
  INCHES,
  KILOGRAMS,
  METERS,
  MILES,
  REPS,
  SCORE,
  SECONDS,
  TIME,
  WATTS,
  WEIGHT,
  YARDS,
} from '../rules/kinds.ts';

/**
 * Exercises are given by title and have to stand in EXERCISES. A score of 0 means that the circuit
 * has none of the SCORE kinds.
 */
type Circuit = {
  title: string;
  instructions: string;
  score: number;
  exercises: string[];
  hasPercentiles?: boolean;
};

/** The shared catalogue, by title. */
export type Library = {
  /**
   * Both lookups throw for a title that the catalogue lacks, so callers need not check the result.
   */
  exercise: (title: string) => number;
  circuit: (title: string) => Circuit & { id: number };
};

// An open film stands in for the lessons.
const LONG_LINK = 'https://www.youtube.com/watch?v=aqz-KE-bpKQ';
/**
 * This and the next one lead to the same film as LONG_LINK, each in another form of address.
 */
const SHORT_LINK = 'https://youtu.be/aqz-KE-bpKQ';
const SHORTS_LINK = 'https://www.youtube.com/shorts/aqz-KE-bpKQ';
const VIMEO_LINK = 'https://vimeo.com/1084537';

/**
 * The title in usesMaxOf has to belong to an exercise further up in the list.
 */
type Details = { tips?: string; video?: string; usesMaxOf?: string; hasPercentiles?: boolean };

/**
 * The order matters: an exercise can use the maximum only of one that is already inserted. Sorted
 * by title, Hang Clean would come before Power Clean and the setup would throw. Titles matter
 * beyond this list, too: the log finds an athlete's strength by them in SHARES, and a renamed lift
 * would quietly fall back to the share of 0.25.
 */
const EXERCISES: [title: string, kind: number, secondKind?: number, details?: Details][] = [
  [
    'Back Squat',
    REPS,
    WEIGHT,
    {
      tips: 'Brace before you go down\nKnees follow the toes\nDrive the floor away',
      video: LONG_LINK,
      hasPercentiles: true,
    },
  ],
  ['Front Squat', REPS, WEIGHT, { tips: 'Elbows high\nStay upright', video: VIMEO_LINK }],
  ['Pause Squat', REPS, WEIGHT, { tips: 'Two seconds still at the bottom', usesMaxOf: 'Back Squat' }],
  ['Box Squat', REPS, WEIGHT, { usesMaxOf: 'Back Squat' }],
  ['Overhead Squat', REPS, WEIGHT, { video: SHORT_LINK }],
  ['Goblet Squat', REPS, KILOGRAMS, { tips: 'Elbows inside the knees', video: SHORTS_LINK }],
  ['Bulgarian Split Squat', REPS, WEIGHT, { tips: 'Back foot only for balance' }],
  ['Walking Lunge', REPS, WEIGHT],
  ['Reverse Lunge', REPS, WEIGHT],
  ['Step-Up', REPS, HEIGHT],
  ['Leg Press', REPS, WEIGHT],
  ['Calf Raise', REPS, WEIGHT],
  ['Deadlift', REPS, WEIGHT, { tips: 'Bar over the middle of the foot\nPush, then stand', video: LONG_LINK }],
  ['Sumo Deadlift', REPS, WEIGHT],
  ['Romanian Deadlift', REPS, WEIGHT, { tips: 'Hips back\nBar close to the legs', video: SHORT_LINK }],
  ['Trap Bar Deadlift', REPS, WEIGHT],
  ['Hip Thrust', REPS, WEIGHT, { video: SHORTS_LINK }],
  ['Nordic Curl', REPS],
  ['Kettlebell Swing', REPS, KILOGRAMS, { tips: 'It is a hinge, not a squat', video: LONG_LINK }],
  ['Bench Press', REPS, WEIGHT, { tips: 'Feet planted\nShoulder blades together', hasPercentiles: true }],
  ['Close-Grip Bench Press', REPS, WEIGHT, { usesMaxOf: 'Bench Press' }],
  ['Incline Bench Press', REPS, WEIGHT],
  ['Dumbbell Bench Press', REPS, WEIGHT],
  [
    'Overhead Press',
    REPS,
    WEIGHT,
    { tips: 'Squeeze the glutes\nHead through at the top', video: SHORT_LINK },
  ],
  ['Push Press', REPS, WEIGHT],
  ['Push-Up', REPS, undefined, { video: SHORTS_LINK }],
  ['Dip', REPS, WEIGHT],
  ['Pull-Up', REPS, undefined, { tips: 'Full hang\nChin over the bar', video: LONG_LINK }],
  ['Chin-Up', REPS, WEIGHT],
  ['Lat Pulldown', REPS, WEIGHT],
  ['Barbell Row', REPS, WEIGHT],
  ['Dumbbell Row', REPS, WEIGHT],
  ['Seated Cable Row', REPS, WEIGHT],
  ['Inverted Row', REPS],
  ['Face Pull', REPS, WEIGHT],
  ['Biceps Curl', REPS, WEIGHT],
  ['Triceps Pushdown', REPS, WEIGHT],
  ['Power Clean', REPS, WEIGHT, { tips: 'Jump, then shrug\nMeet the bar', video: VIMEO_LINK }],
  ['Hang Clean', REPS, WEIGHT, { usesMaxOf: 'Power Clean' }],
  ['Clean and Jerk', REPS, WEIGHT],
  ['Snatch', REPS, WEIGHT],
  ['Box Jump', REPS, HEIGHT, { tips: 'Land soft\nStep down', video: SHORT_LINK }],
  ['Depth Jump', REPS, HEIGHT],
  ['Broad Jump', REPS, INCHES],
  ['Medicine Ball Throw', REPS, FEET],
  ['Burpee', REPS, undefined, { video: SHORTS_LINK }],
  ['Plank', TIME, undefined, { tips: 'Ribs down' }],
  ['Side Plank', SECONDS],
  ['Dead Bug', REPS, undefined, { video: SHORT_LINK }],
  ['Hanging Leg Raise', REPS],
  ['Pallof Press', REPS, WEIGHT],
  ['Ab Wheel Rollout', REPS],
  ['Farmer’s Carry', YARDS, WEIGHT, { tips: 'Tall\nShort quick steps' }],
  ['Sled Push', YARDS, WEIGHT],
  ['Sprint', YARDS, TIME],
  ['Run', MILES],
  ['Rowing', METERS, TIME, { tips: 'Legs, back, arms', video: LONG_LINK }],
  ['Air Bike', CALORIES, WATTS],
  ['Jump Rope', SECONDS],
  ['Couch Stretch', TIME, undefined, { tips: 'Breathe out into it' }],
];

/**
 * The titles must match to the letter, down to the curved apostrophe in Farmer’s Carry. An empty
 * list of exercises, as in Cool Down, simply adds no rows to circuit_exercise.
 */
const CIRCUITS: Circuit[] = [
  {
    title: 'Row and Burpee',
    instructions: '3 rounds for time:\n500 m row\n15 burpees',
    score: SCORE.time,
    exercises: ['Rowing', 'Burpee'],
    hasPercentiles: true,
  },
  {
    title: 'Engine Ladder',
    instructions: '12 minutes, as many rounds as possible:\n5 pull-ups\n10 push-ups\n15 swings',
    score: SCORE.rounds,
    exercises: ['Pull-Up', 'Push-Up', 'Kettlebell Swing'],
  },
  {
    title: 'Bike Calories in Ten',
    instructions: '10 minutes on the bike for calories.',
    score: SCORE.calories,
    exercises: ['Air Bike'],
  },
  {
    title: 'Push-Ups in Two Minutes',
    instructions: 'As many as you can. Rest at the top only.',
    score: SCORE.reps,
    exercises: ['Push-Up'],
  },
  {
    title: 'Heaviest Carry',
    instructions: '40 yards without setting it down. Add weight until you have to.',
    score: SCORE.weight,
    exercises: ['Farmer’s Carry'],
  },
  {
    title: 'Down from Ten',
    instructions: '10, 9, 8 … 1 for time:\nbox jumps\nswings',
    score: SCORE.time,
    exercises: ['Box Jump', 'Kettlebell Swing'],
  },
  {
    title: 'Core Finisher',
    instructions: '3 rounds, no rest:\n10 dead bugs\n30 s side plank each side\n8 leg raises',
    score: 0,
    exercises: ['Dead Bug', 'Side Plank', 'Hanging Leg Raise'],
  },
  { title: 'Cool Down', instructions: '10 minutes easy. Walk, stretch, breathe.', score: 0, exercises: [] },
];

/** The catalogue that every account can use. */
export function addLibrary(db: Database): Library {
  const exerciseIds = new Map<string, number>();
  const circuits = new Map<string, Circuit & { id: number }>();
  // Makes a lookup that reads its map at the time of the call, not when it is made. That is why it
  // can be handed out while the map is still empty.
  const known =
    <Item>(items: Map<string, Item>) =>
    (title: string) => {
      const item = items.get(title);
      if (item === undefined) throw new Error(`The catalogue has no "${title}"`);
      return item;
    };
  // Needed before the loop, which already looks up earlier exercises with it while the map fills.
  const exercise = known(exerciseIds);

  // An exercise with one kind gets 0 as its second: Nordic Curl is stored with REPS and 0. The log
  // takes a kind of 0 as no value at all and saves null for it.
  for (const [title, param1Type, param2Type = 0, details = {}] of EXERCISES) {
    const id = db.insert('exercise', {
      userId: SYSTEM_USER,
      title,
      instructions: details.tips,
      videoUrl: details.video,
      param1Type,
      param2Type,
      reference_max_exercise_id: details.usesMaxOf ? exercise(details.usesMaxOf) : null,
      is_supported: details.hasPercentiles,
    });
    // Set only after the insert, so an exercise that named itself in usesMaxOf would throw.
    exerciseIds.set(title, id);
  }

  for (const circuit of CIRCUITS) {
    const { title, instructions, score, exercises, hasPercentiles } = circuit;
    const id = db.insert('circuit', {
      userId: SYSTEM_USER,
      title,
      instructions,
      leaderboard: score,
      is_supported: hasPercentiles,
    });
    // Positions count from 1: Row and Burpee stores Rowing at 1 and Burpee at 2. The insert names
    // no columns, so the values have to keep the order of the table.
    exercises.forEach((part, position) => {
      db.run`INSERT INTO circuit_exercise VALUES (${id}, ${position + 1}, ${exercise(part)})`;
    });
    // Keeps the whole circuit beside its id, so whoever plans it has the title, score and
    // exercises at hand without a query.
    circuits.set(title, { id, ...circuit });
  }

  return { exercise, circuit: known(circuits) };
}
