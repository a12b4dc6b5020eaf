/*
 * Composes the demo's training sessions as plain objects and leaves storing them to the callers.
 * Small helpers build on each other: sets go into exercises, exercises into blocks and blocks into
 * sessions. Some sessions are fixed and built as soon as createSessions runs, so the library must
 * already know their exercises and circuits by then. Others are functions that build a new session
 * from a week, a distance or a count when they are called.
 */
import type { SetValue } from '@/training/sets';
import type { Library } from './library.ts';
import type { PlannedBlock, PlannedExercise, PlannedSession } from './planning.ts';

/**
 * Kinds of values in a set. An exercise names one or two of them, and its sets give their values
 * in that order: [POUNDS, REPS] with [95, 8] means eight repetitions at 95 pounds, while [REPS,
 * POUNDS] would turn the same pair around.
 */
const POUNDS = 1;
const PERCENT = 2;
const REPS = 3;
const TIME = 4;
const YARDS = 5;
const METERS = 6;
const HEIGHT = 7;
const CALORIES = 8;
const LINEAR = 9;
const MILES = 10;
const FEET = 11;
const INCHES = 12;
const OTHER = 13;
const RPE = 14;
const WATTS = 15;
const VELOCITY = 17;
const SECONDS = 18;
const KILOGRAMS = 19;

/**
 * What a block's leaderboard ranks by, handed on as leaderboardType. The core circuit in
 * `showcase` passes 0, which is none of these.
 */
const SCORE = { weight: 1, reps: 2, rounds: 3, time: 4, calories: 8 };

// Categories of blocks.
const WARM_UP = 1;
/**
 * `block` gives this category to whatever it wraps, runs and stretches included. A block of
 * another category has to be written out, like the warm-up, or come from circuitBlock.
 */
const STRENGTH = 4;
const CONDITIONING = 5;

/** Sets, repetitions and share of the best lift, week by week. */
const WAVE = [
  [5, 5, 75],
  [4, 3, 84],
  [3, 8, 70],
  [3, 1, 92],
] as const;

/** The sessions that the demo's coach writes. */
export function createSessions({ exercise, circuit }: Library) {
  // same(3, 5, 70) gives three separate pairs [5, 70]. Without `second` the pair ends in
  // undefined, and a count of 0 gives no sets.
  const same = (count: number, first: SetValue, second?: SetValue) =>
    Array.from({ length: count }, (): [SetValue, SetValue?] => [first, second]);

  // `kinds` and `sets` are not checked against each other. A set may hold fewer values than there
  // are kinds: `testing` names REPS and POUNDS but gives [6], which prescribes the repetitions and
  // leaves the weight open.
  const planned = (
    title: string,
    kinds: [number, number?],
    sets: [SetValue, SetValue?][],
    instruction?: string,
  ): PlannedExercise => ({ exercise: exercise(title), kinds, sets, instruction });

  // `count` is the number of sets and `number` the repetitions in each: reps('Pull-Up', 3, 6) is
  // three sets of six.
  const reps = (title: string, count: number, number: number, instruction?: string) =>
    planned(title, [REPS], same(count, number), instruction);

  // Names POUNDS even when no weight is given, so the exercise still has a second value, with
  // nothing prescribed for it.
  const lift = (title: string, count: number, number: number, weight?: number) =>
    planned(title, [REPS, POUNDS], same(count, number, weight));

  const block = (title: string, ...exercises: PlannedExercise[]): PlannedBlock => ({
    title,
    type: STRENGTH,
    exercises,
  });

  // The block's heading is "Conditioning" whatever the circuit; `title` serves for the lookup in
  // the library. The parts get empty lists of sets, because a circuit is described as a whole, in
  // the instruction if there is one.
  const circuitBlock = (
    title: string,
    leaderboardType: number,
    parts: string[],
    instruction = '',
  ): PlannedBlock => ({
    title: 'Conditioning',
    type: CONDITIONING,
    circuit_id: circuit(title),
    instruction,
    leaderboardType,
    exercises: parts.map((part) => planned(part, [REPS], [])),
  });

  // A function, so that each use gets its own block: `finishers`, `showcase` and the mixed session
  // all call it.
  const rowAndBurpee = () =>
    circuitBlock(
      'Row and Burpee',
      SCORE.time,
      ['Rowing', 'Burpee'],
      '3 rounds for time:\n500 m row\n15 burpees',
    );
  const ladder = () =>
    circuitBlock('Engine Ladder', SCORE.rounds, ['Pull-Up', 'Push-Up', 'Kettlebell Swing'], '12 minutes.');
  // Functions again: ofWeek calls just the one it needs. There are as many as there are entries in
  // WAVE, so a finisher meets the same step of the wave each time. Week 5, for example, has index
  // 1 in both and pairs triples at 84 percent with the ladder. Adding to one list breaks this
  // pairing.
  const finishers = [
    rowAndBurpee,
    ladder,
    () => circuitBlock('Bike Calories in Ten', SCORE.calories, ['Air Bike']),
    () => circuitBlock('Push-Ups in Two Minutes', SCORE.reps, ['Push-Up']),
  ];

  /** One of the three sessions of a training week; `week` counts through the waves. */
  function ofWeek(week: number, place: number): PlannedSession {
    // The wave repeats every four weeks: week 6 takes entry 2, which is three sets of eight at 70
    // percent. `week` must be a whole number from 0 up, since a negative one finds no entry and
    // the destructuring throws.
    const [count, number, percent] = WAVE[week % WAVE.length];
    const main = (title: string) => planned(title, [REPS, PERCENT], same(count, number, percent));
    if (place === 0) {
      // Weeks 6, 26, 46 and so on replace the wave's squats with one set of twenty at 60 percent.
      // As 20 is a multiple of the wave's length, it is the step of three sets of eight that gives
      // way each time.
      const squat = week % 20 === 6 ? planned('Back Squat', [REPS, PERCENT], [[20, 60]]) : main('Back Squat');
      return {
        title: 'Squat Day',
        blocks: [
          block('Strength', squat),
          block('Accessories', lift('Romanian Deadlift', 3, 8), reps('Pull-Up', 3, 6)),
        ],
      };
    }
    // The bench press follows the wave in sets and repetitions but leaves out the percentage, so
    // no weight is prescribed.
    if (place === 1) {
      return {
        title: 'Press Day',
        blocks: [
          block('Strength', planned('Bench Press', [REPS, POUNDS], same(count, number))),
          block('Accessories', lift('Barbell Row', 3, 10), planned('Plank', [TIME], same(2, 60))),
        ],
      };
    }
    // Reached by place 2, and by any other value that is neither 0 nor 1.
    return {
      title: 'Pull Day',
      instruction: 'Warm up for ten minutes before you load the bar.',
      blocks: [block('Strength', main('Deadlift')), finishers[week % finishers.length]()],
    };
  }

  /** Everything that logging has to show, in one session. */
  const showcase: PlannedSession = {
    title: 'Lower and Engine',
    instruction:
      'Take your time with the warm-up.\nThe squats come first today, the circuit counts for the board.\nHow to brace: https://www.youtube.com/watch?v=aqz-KE-bpKQ\nAsk me if anything hurts.',
    blocks: [
      { title: 'Warm-Up', type: WARM_UP, instruction: 'Five minutes of easy rowing, then open the hips.' },
      block(
        'Superset',
        lift('Goblet Squat', 3, 10),
        planned(
          'Back Squat',
          [REPS, PERCENT],
          same(5, 5, 80),
          'Two seconds down, no pause, and drive up as fast as you can. Leave one or two in the tank on every set.',
        ),
      ),
      block('Without a max', planned('Front Squat', [REPS, PERCENT], same(3, 5, 70))),
      block('A step more', planned('Bench Press', [REPS, LINEAR], same(3, 5, 5))),
      block('Weight first', planned('Barbell Row', [POUNDS, REPS], same(3, 95, 8))),
      block('Bells', planned('Kettlebell Swing', [REPS, KILOGRAMS], same(3, 15, 24))),
      block('To the limit', planned('Pull-Up', [REPS], [[8], [8], ['MAX']])),
      block('Twenty', planned('Leg Press', [REPS, POUNDS], [[20, 180]])),
      block('Hold', planned('Plank', [TIME], same(2, 75))),
      block(
        'Go',
        planned('Rowing', [METERS, TIME], same(2, 500, 115)),
        planned('Air Bike', [CALORIES], same(2, 15)),
      ),
      block('Loosen up', planned('Couch Stretch', [TIME], [])),
      {
        ...block('Heavy Carry', planned('Farmer’s Carry', [YARDS, POUNDS], same(1, 40))),
        leaderboardType: SCORE.weight,
        leaderboardInstruction: 'Heaviest walk without setting it down.',
      },
      { ...rowAndBurpee(), leaderboardInstruction: 'Total time. Scale the burpees if you must.' },
      {
        ...block('Extra Push-Ups', reps('Push-Up', 1, 30)),
        leaderboardType: SCORE.reps,
        leaderboardInstruction: 'As many as you can in one go.',
      },
      circuitBlock('Core Finisher', 0, ['Dead Bug', 'Side Plank', 'Hanging Leg Raise']),
    ],
  };

  /** Every kind of prescription, for the editor. */
  const everyKind: PlannedSession = {
    title: 'Everything at Once',
    instruction: 'A tour of the gym.',
    blocks: [
      block(
        'Three in a row',
        lift('Dumbbell Row', 3, 10, 60),
        reps('Push-Up', 3, 15),
        lift('Face Pull', 3, 15, 40),
      ),
      ladder(),
      block(
        'Percent',
        planned(
          'Pause Squat',
          [REPS, PERCENT],
          [
            [5, 65],
            [3, 75],
            [1, 85],
          ],
        ),
      ),
      block('Progression', planned('Overhead Press', [REPS, LINEAR], same(3, 5, 5))),
      block('Kilograms', planned('Goblet Squat', [REPS, KILOGRAMS], same(3, 8, 28))),
      block(
        'Limit',
        planned(
          'Chin-Up',
          [REPS, POUNDS],
          [
            [5, 10],
            [5, 15],
            ['MAX', '-'],
          ],
        ),
      ),
      block('Clock', planned('Plank', [TIME], same(2, 90)), planned('Side Plank', [SECONDS], same(2, 45))),
      block(
        'Height and width',
        planned('Box Jump', [REPS, HEIGHT], same(3, 5, 24)),
        planned('Broad Jump', [REPS, INCHES], same(3, 3, 90)),
      ),
      block('Throw', planned('Medicine Ball Throw', [REPS, FEET], same(3, 5, 30))),
      block(
        'Distances',
        planned('Sprint', [YARDS, TIME], same(4, 40, 5.5)),
        planned('Run', [MILES], [[1.5]]),
      ),
      block(
        'Engines',
        planned('Rowing', [METERS, TIME], same(2, 500, 110)),
        planned('Air Bike', [CALORIES, WATTS], same(2, 15, 320)),
      ),
      block(
        'By feel',
        planned('Sled Push', [YARDS, RPE], same(3, 20, 8)),
        planned('Power Clean', [REPS, VELOCITY], same(3, 2, 1.4)),
      ),
      block('Anything', planned('Jump Rope', [OTHER], same(1, 3))),
      block('Tick it off', planned('Couch Stretch', [TIME], [])),
    ],
  };

  const run = (miles: number): PlannedSession => ({
    title: 'Easy Run',
    blocks: [block('Run', planned('Run', [MILES], [[miles]]))],
  });

  // Just the plank depends on `minutes`: 6 gives three holds of 60. The rowing stays the same.
  const engine = (minutes: number): PlannedSession => ({
    title: 'Engine',
    blocks: [
      block('Row', planned('Rowing', [METERS, TIME], same(3, 500, 120))),
      block('Hold', planned('Plank', [TIME], same(3, minutes * 10))),
    ],
  });

  /** `count` short blocks. */
  const many = (count: number): PlannedSession => ({
    title: `${count} Blocks`,
    blocks: Array.from({ length: count }, (_, index) =>
      block('', index % 2 ? reps('Push-Up', 1, 10) : lift('Goblet Squat', 2, 8)),
    ),
  });

  // The fixed sessions are single objects, shared by everyone who uses this result, so a caller
  // that changed one would change it for the others too.
  return {
    ofWeek,
    showcase,
    everyKind,
    run,
    engine,
    many,
    own: {
      circuit: { title: 'Garage Circuit', blocks: [ladder(), block('Arms', lift('Biceps Curl', 3, 12, 25))] },
      empty: { title: 'Open Gym', blocks: [] },
      mixed: {
        title: 'Heavy and Hard',
        blocks: [
          block('Percent', planned('Back Squat', [REPS, PERCENT], same(3, 3, 85))),
          block('Progression', planned('Deadlift', [REPS, LINEAR], same(3, 5, 10))),
          rowAndBurpee(),
        ],
      },
    },
    /** Rep counts that nothing else asks for, so that each is a record. */
    testing: {
      title: 'Testing Day',
      blocks: ['Back Squat', 'Bench Press', 'Deadlift'].map((title) =>
        block(title, planned(title, [REPS, POUNDS], [[6], [4], [2]])),
      ),
    },
    oneToOne: {
      title: 'Your Weak Points',
      instruction: 'Just for you: slow and clean.',
      blocks: [
        block('Squat', lift('Back Squat', 3, 5)),
        block('Press', lift('Bench Press', 3, 3)),
        block('Hinge', lift('Romanian Deadlift', 3, 8)),
      ],
    },
    mobility: {
      title: 'Hips and Shoulders',
      blocks: [block('Flow', planned('Couch Stretch', [TIME], same(2, 90)), reps('Dead Bug', 2, 10))],
    },
  } satisfies Record<string, unknown>;
}

/**
 * Follows the returned object: `satisfies` checks it without widening it, so the names of the
 * sessions remain part of this type.
 */
export type Sessions = ReturnType<typeof createSessions>;
