/*
 * Puts together the sessions that the demo's teams train by, as plain values, and stores none of
 * them; `addTraining` places them on calendars. The helpers of the `Writer` look titles up in the
 * library while they run. Sessions with fixed content are built once per call of
 * `writeTeamSessions`, whereas `ofWeek` works one out from a week and a place whenever it is
 * asked. The kinds of an exercise name the values of its sets by position: `[REPS, LINEAR]` with
 * `sets(3, 8, 5)` means 8 repetitions and a linear 5, three times.
 */
import {
  CALORIES,
  FEET,
  HEIGHT,
  INCHES,
  KILOGRAMS,
  LINEAR,
  METERS,
  MILES,
  OTHER,
  PERCENT,
  REPS,
  RPE,
  SCORE,
  SECONDS,
  TIME,
  VELOCITY,
  WATTS,
  WEIGHT,
  YARDS,
} from '../rules/kinds.ts';
import type { PlannedSession } from './planning.ts';
import { sets, WARM_UP, type Writer } from './writing.ts';

/** Four weeks from volume to heavy singles: sets, repetitions, share of the best lift. */
const WAVE = [
  { count: 3, number: 8, percent: 70, instruction: 'The same load in every set, two reps left in the tank.' },
  { count: 5, number: 5, percent: 75, instruction: 'A little heavier than last week. Rest three minutes.' },
  { count: 4, number: 3, percent: 84, instruction: 'Fewer reps, more speed. Stop when the bar slows down.' },
  { count: 3, number: 1, percent: 92, instruction: 'Heavy singles. Take a spotter.' },
];

/**
 * Titles of circuits in the library. There are as many as weeks in `WAVE`, so each stays with the
 * same week of every wave: 'Row and Burpee' with the sets of eight, 'Push-Ups in Two Minutes' with
 * the singles. A fifth would make the two lists drift apart.
 */
const FINISHERS = ['Row and Burpee', 'Engine Ladder', 'Bike Calories in Ten', 'Push-Ups in Two Minutes'];

/** What the demo's coach writes for teams and athletes. */
export function writeTeamSessions({ work, reps, lift, percent, block, circuit }: Writer) {
  // They change with every wave.
  const afterSquats = [
    [lift('Romanian Deadlift', 3, 8), reps('Pull-Up', 3, 6)],
    [lift('Bulgarian Split Squat', 3, 8), reps('Inverted Row', 3, 10)],
    [lift('Walking Lunge', 3, 12), lift('Lat Pulldown', 3, 10)],
  ];
  // Needs as many entries as `afterSquats`, whose length alone limits `turn`. With two here, a
  // `turn` of 2 would find undefined, and spreading that into `block` throws. The exercises are
  // made once and shared by all weeks that use them, so changing one in place would show in the
  // other weeks.
  const afterPresses = [
    [lift('Barbell Row', 3, 10), work('Plank', [TIME], sets(2, 60))],
    [lift('Dumbbell Row', 3, 12), work('Side Plank', [SECONDS], sets(2, 40))],
    [lift('Seated Cable Row', 3, 10), reps('Ab Wheel Rollout', 3, 8)],
  ];

  /** One of the three sessions of a training week; `week` counts through the waves. */
  function ofWeek(week: number, place: number): PlannedSession {
    // `week` must be a whole number from 0 up: the remainder of a negative one is negative and
    // finds nothing in the list. `addTraining` counts from its first session to keep to this. Week
    // 6 gives 6 % 4 = 2, four sets of three at 84 percent.
    const wave = WAVE[week % WAVE.length];
    // Stays the same through the four weeks of a wave. Weeks 0 to 3 give 0, weeks 4 to 7 give 1,
    // weeks 8 to 11 give 2, and week 12 starts again at 0.
    const turn = Math.floor(week / WAVE.length) % afterSquats.length;
    const main = (title: string) => percent(title, wave.count, wave.number, wave.percent);
    // `place` counts the training days of a week, not its weekdays: `addTraining` passes the index
    // in `VARSITY_DAYS`, so 0, 1 or 2.
    if (place === 0) {
      // True in weeks 4, 24, 44 and so on. As 20 is a multiple of the four weeks in a wave, the
      // single set of twenty replaces the sets of eight each time, never a heavier week.
      const squats =
        week % 20 === 4
          ? percent('Back Squat', 1, 20, 55, 'Twenty without racking the bar. Breathe at the top.')
          : main('Back Squat');
      return {
        title: 'Squat Day',
        instruction: wave.instruction,
        blocks: [block('Strength', squats), block('Accessories', ...afterSquats[turn])],
      };
    }
    if (place === 1) {
      // The bench press takes only sets and repetitions from the wave. `lift` gets no weight, so
      // week 2 asks for four sets of three at a load of the athlete's choice.
      return {
        title: 'Press Day',
        blocks: [
          block('Strength', lift('Bench Press', wave.count, wave.number)),
          block('Accessories', ...afterPresses[turn]),
        ],
      };
    }
    // Any place other than 0 and 1 ends here. Week 6 pairs four deadlift triples at 84 percent
    // with 'Bike Calories in Ten'.
    return {
      title: 'Pull Day',
      instruction: 'Ten minutes of warm-up before you load the bar.',
      blocks: [block('Strength', main('Deadlift')), circuit(FINISHERS[week % FINISHERS.length])],
    };
  }

  /** Everything that logging has to show, in one session. */
  const showcase: PlannedSession = {
    title: 'Lower and Engine',
    instruction:
      'Take your time with the warm-up.\nThe squats come first today, the circuit counts for the board.\nHow to brace: https://www.youtube.com/watch?v=aqz-KE-bpKQ\nAsk me if anything hurts.',
    blocks: [
      {
        title: 'Warm-Up',
        type: WARM_UP,
        instruction: 'Five minutes of easy rowing, then two rounds:\n10 leg swings a side\n8 slow air squats',
      },
      block(
        'Squat and Row',
        percent(
          'Back Squat',
          5,
          5,
          80,
          'Two seconds down, no pause, and drive up as fast as you can. Leave one or two in the tank on every set.',
        ),
        lift('Dumbbell Row', 5, 8),
      ),
      block('Power', percent('Power Clean', 4, 3, 65)),
      block('Hinge', work('Romanian Deadlift', [REPS, LINEAR], sets(3, 8, 5))),
      block('Single Leg', work('Walking Lunge', [WEIGHT, REPS], sets(3, 40, 10))),
      block('Swings', work('Kettlebell Swing', [REPS, KILOGRAMS], sets(3, 15, 24))),
      block('Pull-Ups', work('Pull-Up', [REPS], [[8], [8], ['MAX']])),
      block('Last Legs', lift('Leg Press', 1, 20, 180)),
      block(
        'Engine',
        work('Rowing', [METERS, TIME], sets(2, 500, 115)),
        work('Air Bike', [CALORIES], sets(2, 15)),
      ),
      {
        ...block('Heavy Carry', work('Farmer’s Carry', [YARDS, WEIGHT], sets(1, 40))),
        leaderboardType: SCORE.weight,
        leaderboardInstruction: 'Heaviest walk without setting it down.',
      },
      { ...circuit('Row and Burpee'), leaderboardInstruction: 'Total time. Scale the burpees if you must.' },
      {
        ...block('Push-Up Test', work('Push-Up', [REPS], [['MAX']])),
        leaderboardType: SCORE.reps,
        leaderboardInstruction: 'Chest to the floor, no rest on the way.',
      },
      circuit('Core Finisher'),
      block('Hold', work('Plank', [TIME], sets(2, 75))),
      block('Cool Down', work('Couch Stretch', [TIME], [])),
    ],
  };

  /** Every kind of prescription, for the editor. */
  const combine: PlannedSession = {
    title: 'Combine Prep',
    instruction: 'All that we test in spring, once through. Write down every number.',
    blocks: [
      block(
        'Shoulders',
        lift('Dumbbell Row', 3, 10, 60),
        reps('Push-Up', 3, 15),
        lift('Face Pull', 3, 15, 40),
      ),
      circuit('Engine Ladder'),
      block(
        'Squat',
        work(
          'Pause Squat',
          [REPS, PERCENT],
          [
            [5, 65],
            [3, 75],
            [1, 85],
          ],
        ),
      ),
      block('Press', work('Overhead Press', [REPS, LINEAR], sets(3, 5, 5))),
      block('Goblets', work('Goblet Squat', [REPS, KILOGRAMS], sets(3, 8, 28))),
      block(
        'Chin-Ups',
        work(
          'Chin-Up',
          [REPS, WEIGHT],
          [
            [5, 10],
            [5, 15],
            ['MAX', '-'],
          ],
        ),
      ),
      block('Core', work('Plank', [TIME], sets(2, 90)), work('Side Plank', [SECONDS], sets(2, 45))),
      block(
        'Jumps',
        work('Box Jump', [REPS, HEIGHT], sets(3, 5, 24)),
        work('Broad Jump', [REPS, INCHES], sets(3, 3, 90)),
      ),
      block('Throws', work('Medicine Ball Throw', [REPS, FEET], sets(3, 5, 30))),
      block('Speed', work('Sprint', [YARDS, TIME], sets(4, 40, 5.5)), work('Run', [MILES], [[1.5]])),
      block(
        'Engine',
        work('Rowing', [METERS, TIME], sets(2, 500, 110)),
        work('Air Bike', [CALORIES, WATTS], sets(2, 15, 320)),
      ),
      block(
        'Power',
        work('Sled Push', [YARDS, RPE], sets(3, 20, 8)),
        work('Power Clean', [REPS, VELOCITY], sets(3, 2, 1.4)),
      ),
      block('Rope', work('Jump Rope', [OTHER], [[3]], 'Your three best rounds.')),
      block('Cool Down', work('Couch Stretch', [TIME], [])),
    ],
  };

  // `satisfies` checks each member but keeps its own type, so `ofWeek` can be called and
  // `showcase` read without telling them apart first; the `Training` type builds on that.
  // `addTraining` spreads this record and then sets `own`, so a session of that name here would be
  // lost.
  return {
    ofWeek,
    showcase,
    combine,
    earlyBird: {
      title: 'Early Engine',
      blocks: [
        block('Row', work('Rowing', [METERS, TIME], sets(4, 500, 120))),
        block('Bike', work('Air Bike', [CALORIES], sets(3, 15))),
      ],
    },
    complex: {
      title: 'Barbell Complex',
      instruction: 'One bar, one load, no rest between the lifts.',
      blocks: [
        block(
          'Complex',
          lift('Hang Clean', 4, 6, 95),
          lift('Front Squat', 4, 6, 95),
          lift('Push Press', 4, 6, 95),
        ),
      ],
    },
    /** Numbers of repetitions that nothing else asks for, so that each is a record. */
    testing: {
      title: 'Testing Day',
      instruction: 'Six, four, two. Add weight every time.',
      blocks: ['Back Squat', 'Bench Press', 'Deadlift'].map((title) =>
        block(title, work(title, [REPS, WEIGHT], [[6], [4], [2]])),
      ),
    },
    oneToOne: {
      title: 'Slow and Clean',
      instruction: 'Three seconds down on every rep. Film your last set for me.',
      blocks: [
        block('Squat', lift('Back Squat', 3, 5)),
        block('Press', lift('Bench Press', 3, 3)),
        block('Hinge', lift('Romanian Deadlift', 3, 8)),
      ],
    },
  } satisfies Record<string, PlannedSession | typeof ofWeek>;
}
