/*
 * Checks that a user with no tie to the coach gets the free programs alone, each with the sessions
 * of its first seven days.
 */
import type { FreeProgramRecord } from '@/library/api';
import { addSession } from '../demo/planning.ts';
import { addDays } from '../rules/dates.ts';
import { PROGRAM_START } from '../rules/programs.ts';
import { testTraining } from '../testTraining.ts';

test('free programs show their first week, to everybody', async () => {
  const { as, db, coach, stranger, squats } = testTraining();
  const organisation_id = db.insert('organisation', { name: 'North High' });
  const program = (title: string, is_free: 0 | 1) => {
    const id = db.insert('team', {
      type: 2,
      title,
      organisation_id,
      owner_id: coach,
      lengthWeeks: 2,
      is_free,
    });
    // Both sides of the week's edge: offset 6 is its last day, 7 the first day of the second week.
    for (const offset of [0, 6, 7]) {
      addSession(db, id, addDays(PROGRAM_START, offset), { ...squats, title: `Day ${offset}` });
    }
    return id;
  };
  // Has the same sessions as the free one, so only is_free can keep it out of the reply.
  program('Paid', 0);
  const free = program('Base', 1);

  const { body } = await as(stranger).get('v5/programs/free');
  expect(body).toMatchObject([{ teamId: free, title: 'Base', lengthWeeks: 2 }]);
  const [{ programWorkouts }] = body as FreeProgramRecord[];
  expect(programWorkouts.map(({ workout }) => workout.title)).toEqual(['Day 0', 'Day 6']);
});
