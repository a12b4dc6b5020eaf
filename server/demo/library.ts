import type { Database } from '../database.ts';
import { SYSTEM_USER } from '../rules/accounts.ts';

/** Ids of the shared catalogue, by title. */
export type Library = { exercise: (title: string) => number; circuit: (title: string) => number };

const POUNDS = 1;
const REPS = 3;
const TIME = 4;
const YARDS = 5;
const METERS = 6;
const HEIGHT = 7;
const CALORIES = 8;
const MILES = 10;
const FEET = 11;
const INCHES = 12;
const WATTS = 15;
const SECONDS = 18;
const KILOGRAMS = 19;

// An open film stands in for the lessons.
const LONG_LINK = 'https://www.youtube.com/watch?v=aqz-KE-bpKQ';
const SHORT_LINK = 'https://youtu.be/aqz-KE-bpKQ';
const SHORTS_LINK = 'https://www.youtube.com/shorts/aqz-KE-bpKQ';
const VIMEO_LINK = 'https://vimeo.com/1084537';

type Details = { tips?: string; video?: string; usesMaxOf?: string; hasPercentiles?: boolean };

const EXERCISES: [title: string, kind: number, secondKind?: number, details?: Details][] = [
  [
    'Back Squat',
    REPS,
    POUNDS,
    {
      tips: 'Brace before you go down\nKnees follow the toes\nDrive the floor away',
      video: LONG_LINK,
      hasPercentiles: true,
    },
  ],
  ['Front Squat', REPS, POUNDS, { tips: 'Elbows high\nStay upright', video: VIMEO_LINK }],
  ['Pause Squat', REPS, POUNDS, { tips: 'Two seconds still at the bottom', usesMaxOf: 'Back Squat' }],
  ['Box Squat', REPS, POUNDS, { usesMaxOf: 'Back Squat' }],
  ['Overhead Squat', REPS, POUNDS, { video: SHORT_LINK }],
  ['Goblet Squat', REPS, KILOGRAMS, { tips: 'Elbows inside the knees', video: SHORTS_LINK }],
  ['Bulgarian Split Squat', REPS, POUNDS, { tips: 'Back foot only for balance' }],
  ['Walking Lunge', REPS, POUNDS],
  ['Reverse Lunge', REPS, POUNDS],
  ['Step-Up', REPS, HEIGHT],
  ['Leg Press', REPS, POUNDS],
  ['Calf Raise', REPS, POUNDS],
  ['Deadlift', REPS, POUNDS, { tips: 'Bar over the middle of the foot\nPush, then stand', video: LONG_LINK }],
  ['Sumo Deadlift', REPS, POUNDS],
  ['Romanian Deadlift', REPS, POUNDS, { tips: 'Hips back\nBar close to the legs', video: SHORT_LINK }],
  ['Trap Bar Deadlift', REPS, POUNDS],
  ['Hip Thrust', REPS, POUNDS, { video: SHORTS_LINK }],
  ['Nordic Curl', REPS],
  ['Kettlebell Swing', REPS, KILOGRAMS, { tips: 'It is a hinge, not a squat', video: LONG_LINK }],
  ['Bench Press', REPS, POUNDS, { tips: 'Feet planted\nShoulder blades together', hasPercentiles: true }],
  ['Close-Grip Bench Press', REPS, POUNDS, { usesMaxOf: 'Bench Press' }],
  ['Incline Bench Press', REPS, POUNDS],
  ['Dumbbell Bench Press', REPS, POUNDS],
  [
    'Overhead Press',
    REPS,
    POUNDS,
    { tips: 'Squeeze the glutes\nHead through at the top', video: SHORT_LINK },
  ],
  ['Push Press', REPS, POUNDS],
  ['Push-Up', REPS, undefined, { video: SHORTS_LINK }],
  ['Dip', REPS, POUNDS],
  ['Pull-Up', REPS, undefined, { tips: 'Full hang\nChin over the bar', video: LONG_LINK }],
  ['Chin-Up', REPS, POUNDS],
  ['Lat Pulldown', REPS, POUNDS],
  ['Barbell Row', REPS, POUNDS],
  ['Dumbbell Row', REPS, POUNDS],
  ['Seated Cable Row', REPS, POUNDS],
  ['Inverted Row', REPS],
  ['Face Pull', REPS, POUNDS],
  ['Biceps Curl', REPS, POUNDS],
  ['Triceps Pushdown', REPS, POUNDS],
  ['Power Clean', REPS, POUNDS, { tips: 'Jump, then shrug\nMeet the bar', video: VIMEO_LINK }],
  ['Hang Clean', REPS, POUNDS, { usesMaxOf: 'Power Clean' }],
  ['Clean and Jerk', REPS, POUNDS],
  ['Snatch', REPS, POUNDS],
  ['Box Jump', REPS, HEIGHT, { tips: 'Land soft\nStep down', video: SHORT_LINK }],
  ['Depth Jump', REPS, HEIGHT],
  ['Broad Jump', REPS, INCHES],
  ['Medicine Ball Throw', REPS, FEET],
  ['Burpee', REPS, undefined, { video: SHORTS_LINK }],
  ['Plank', TIME, undefined, { tips: 'Ribs down' }],
  ['Side Plank', SECONDS],
  ['Dead Bug', REPS, undefined, { video: SHORT_LINK }],
  ['Hanging Leg Raise', REPS],
  ['Pallof Press', REPS, POUNDS],
  ['Ab Wheel Rollout', REPS],
  ['Farmer’s Carry', YARDS, POUNDS, { tips: 'Tall\nShort quick steps' }],
  ['Sled Push', YARDS, POUNDS],
  ['Sprint', YARDS, TIME],
  ['Run', MILES],
  ['Rowing', METERS, TIME, { tips: 'Legs, back, arms', video: LONG_LINK }],
  ['Air Bike', CALORIES, WATTS],
  ['Jump Rope', SECONDS],
  ['Couch Stretch', TIME, undefined, { tips: 'Breathe out into it' }],
];

const WEIGHT_SCORE = 1;
const REPS_SCORE = 2;
const ROUNDS_SCORE = 3;
const TIME_SCORE = 4;
const CALORIES_SCORE = 8;

type Circuit = {
  title: string;
  instructions: string;
  score: number;
  exercises: string[];
  hasPercentiles?: boolean;
};

const CIRCUITS: Circuit[] = [
  {
    title: 'Row and Burpee',
    instructions: '3 rounds for time:\n500 m row\n15 burpees',
    score: TIME_SCORE,
    exercises: ['Rowing', 'Burpee'],
    hasPercentiles: true,
  },
  {
    title: 'Engine Ladder',
    instructions: '12 minutes, as many rounds as possible:\n5 pull-ups\n10 push-ups\n15 swings',
    score: ROUNDS_SCORE,
    exercises: ['Pull-Up', 'Push-Up', 'Kettlebell Swing'],
  },
  {
    title: 'Bike Calories in Ten',
    instructions: '10 minutes on the bike for calories.',
    score: CALORIES_SCORE,
    exercises: ['Air Bike'],
  },
  {
    title: 'Push-Ups in Two Minutes',
    instructions: 'As many as you can. Rest at the top only.',
    score: REPS_SCORE,
    exercises: ['Push-Up'],
  },
  {
    title: 'Heaviest Carry',
    instructions: '40 yards without setting it down. Add weight until you have to.',
    score: WEIGHT_SCORE,
    exercises: ['Farmer’s Carry'],
  },
  {
    title: 'Down from Ten',
    instructions: '10, 9, 8 … 1 for time:\nbox jumps\nswings',
    score: TIME_SCORE,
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
  const ids = new Map<string, number>();
  const idOf = (title: string) => {
    const id = ids.get(title);
    if (id === undefined) throw new Error(`The catalogue has no "${title}"`);
    return id;
  };

  for (const [title, param1Type, param2Type = 0, details = {}] of EXERCISES) {
    const id = db.insert('exercise', {
      userId: SYSTEM_USER,
      title,
      instructions: details.tips,
      videoUrl: details.video,
      param1Type,
      param2Type,
      reference_max_exercise_id: details.usesMaxOf ? idOf(details.usesMaxOf) : null,
      is_supported: details.hasPercentiles,
    });
    ids.set(title, id);
  }

  for (const { title, instructions, score, exercises, hasPercentiles } of CIRCUITS) {
    const circuitId = db.insert('circuit', {
      userId: SYSTEM_USER,
      title,
      instructions,
      leaderboard: score,
      is_supported: hasPercentiles,
    });
    exercises.forEach((exercise, position) => {
      db.run`INSERT INTO circuit_exercise VALUES (${circuitId}, ${position + 1}, ${idOf(exercise)})`;
    });
    ids.set(title, circuitId);
  }

  return { exercise: idOf, circuit: idOf };
}
