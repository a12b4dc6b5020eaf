/*
 * Writes the sessions of five training programs to the programs' calendars and then copies the
 * programs to where they were placed. writePrograms turns the writer's helpers into one builder
 * per program. addProgramSessions walks through the weeks and days of each program, asks the
 * builder for the session and hands it to addSession. A program's name picks both its builder and
 * its calendar, so the two must share their keys. The copies come last, after the loops have
 * written all the sessions.
 */
import { addDays, daysBetween, weekStart } from '../rules/dates.ts';
import { CALORIES, METERS, MILES, PERCENT, REPS, TIME } from '../rules/kinds.ts';
import { copyProgram, PROGRAM_START } from '../rules/programs.ts';
import { addSession, type PlannedSession } from './planning.ts';
import type { World } from './world.ts';
import { sets, type Writer } from './writing.ts';

// Days of a program's week. Sam's weeks of Base begin on today's weekday: so one of its sessions stands on today, and some
// days of the next week stay free.
const DAYS = [0, 2, 4];
/**
 * Counted from today's weekday, not from the program's first day: five days on, which is the same
 * weekday as two days back. With today a Wednesday, (2 + 5) % 7 gives 0, the Monday.
 */
const OFF_SEASON_DAY = 5;

/**
 * One entry for each week of `peak`. The last one is the test week, as its title depends on
 * HEAVY.length.
 */
const HEAVY = [
  sets(4, 2, 85),
  sets(4, 1, 90),
  sets(3, 1, 95),
  [
    [1, 90],
    [1, 97],
    [1, 'MAX'],
  ] satisfies [number, number | string][],
];
/**
 * Minutes of running between two walks, by week. The 30 also switches the title and the
 * instruction to the unbroken run.
 */
const RUN_MINUTES = [1, 2, 3, 5, 8, 12, 20, 30];

/** The session of each program in a week, counted from 0, and its place in that week. */
function writePrograms({ work, reps, lift, percent, block }: Writer) {
  // All three sessions are built and `place` picks one, so it has to stay within 0 to 2, like the
  // places in DAYS. The rowing grows from 4000 meters in week 0 to 6500 in week 5.
  const base = (week: number, place: number): PlannedSession =>
    [
      {
        title: 'Steady Row',
        instruction: 'Breathe through your nose.',
        blocks: [block('Row', work('Rowing', [METERS], [[4000 + 500 * week]]))],
      },
      {
        title: 'Bike Intervals',
        instruction: 'One minute of rest between the sets.',
        blocks: [block('Bike', work('Air Bike', [CALORIES], sets(6, 10 + week)))],
      },
      {
        title: 'Talking Pace',
        instruction: 'If you cannot talk, slow down.',
        blocks: [block('Run', work('Run', [MILES], [[2 + week / 2]]))],
      },
    ][place];

  const peak = (week: number, place: number): PlannedSession => {
    const title = ['Back Squat', 'Bench Press', 'Deadlift'][place];
    return {
      title: week === HEAVY.length - 1 ? `${title} Test` : `Heavy ${title}`,
      instruction: 'Rest as long as you need. Nothing else today.',
      blocks: [
        block('Singles', work(title, [REPS, PERCENT], HEAVY[week])),
        block('Back Off', percent(title, 2, 3, 75)),
      ],
    };
  };

  const offSeason = (week: number): PlannedSession => {
    // Weeks count from 0, so the fourth set comes with the fifth week. The arms stay at three
    // sets.
    const count = week < 4 ? 3 : 4;
    return {
      title: 'Size Day',
      blocks: [
        block('Chest and Back', lift('Incline Bench Press', count, 10), lift('Seated Cable Row', count, 10)),
        block('Legs', lift('Bulgarian Split Squat', count, 12)),
        block('Arms', lift('Biceps Curl', 3, 15), lift('Triceps Pushdown', 3, 15)),
      ],
    };
  };

  const mobility = (_week: number, place: number): PlannedSession =>
    [
      {
        title: 'Hips',
        blocks: [block('Flow', work('Couch Stretch', [TIME], sets(2, 90)), reps('Dead Bug', 2, 10))],
      },
      {
        title: 'Shoulders',
        blocks: [block('Flow', reps('Inverted Row', 2, 10), work('Plank', [TIME], sets(2, 45)))],
      },
      { title: 'Ankles', blocks: [block('Flow', reps('Calf Raise', 2, 20), reps('Reverse Lunge', 2, 8))] },
    ][place];

  const running = (week: number): PlannedSession => {
    // The distance grows along with the minutes: 1.7 miles in week 0 and 3.1, about five
    // kilometers, in week 7.
    const minutes = RUN_MINUTES[week];
    return {
      title: minutes === 30 ? 'Five Kilometers' : 'Run and Walk',
      instruction:
        minutes === 30
          ? 'No walking today.'
          : `Run ${minutes} min, walk 2 min, and again until you are there.`,
      blocks: [block('Run', work('Run', [MILES], [[Math.round(17 + 2 * week) / 10]]))],
    };
  };

  return { base, peak, offSeason, mobility, running };
}

/** The sessions of the programs, and their copies on the calendars where they were placed. */
export function addProgramSessions({ db, calendars, today }: World, writer: Writer) {
  const programs = writePrograms(writer);
  // `place` is the index in `days` and chooses the session, while `weekday` moves the date: week 1
  // at place 2 falls 7 + 4 = 11 days after PROGRAM_START.
  const fill = (name: keyof typeof programs, weeks: number, days = DAYS) => {
    for (let week = 0; week < weeks; week++) {
      for (const [place, weekday] of days.entries()) {
        addSession(
          db,
          calendars[name],
          addDays(PROGRAM_START, 7 * week + weekday),
          programs[name](week, place),
        );
      }
    }
  };
  fill('base', 6);
  // No more weeks than HEAVY has entries, or the singles would have no sets. `running` depends on
  // RUN_MINUTES in the same way.
  fill('peak', 4);
  // Teams begin it on a Monday.
  fill('offSeason', 8, [(daysBetween(weekStart(today, true), today) + OFF_SEASON_DAY) % 7]);
  fill('mobility', 4);
  fill('running', 8);

  for (const { id, programId, startDate } of calendars.placements) {
    copyProgram(db, programId, startDate, { placement_id: id });
  }
}
