import { getStore } from '@/app/store';
import { ACTIONS as USER_ACTIONS } from '@/core/user/user';
import { ACTIONS as TEMPLATE_ACTIONS } from '@/planning/template';
import { flattenProgramWorkouts, TemplateTransform } from '@/planning/templateTransform';
import { setAthleteContext, setTeamContext } from '@/training/coachContext';
import { flattenSessions } from '@/training/schemas';
import { sessionPayload } from '@/training/testing';
import { ACTIONS, setTeamFilter } from '@/training/training';
import { TrainingTransform } from '@/training/trainingTransform';
import { selectDayCounts, selectDayItems } from './dayItems';

const DAY = '2024-03-11';
const NEXT_DAY = '2024-03-12';
const PERSONAL_TEAM = 7;
const VARSITY = 12;
const ANA = 40;

const { dispatch, getState } = getStore();

type Session = Partial<Parameters<typeof sessionPayload>[0]> & { id: number };
type Plan = { id: number; title: string; published?: boolean };

/** A session's program workout has the next higher id. */
function loadSessions(sessions: Session[], athleteId?: number) {
  const payloads = sessions.map((session) => sessionPayload({ blocks: [], ...session }));
  const loaded = flattenSessions(TrainingTransform.deserializeSessions(payloads, athleteId));
  const sessionsByDate: Record<string, number[]> = { [DAY]: [], [NEXT_DAY]: [] };
  for (const { id, dateString } of Object.values(loaded.sessions)) sessionsByDate[dateString].push(id);
  dispatch({
    ...(athleteId
      ? { type: ACTIONS.CONTEXT_SESSIONS_LOADED, id: athleteId }
      : { type: ACTIONS.SESSIONS_LOADED }),
    sessionsById: loaded.sessions,
    sessionsByDate,
    blocks: loaded.blocks,
    exercises: loaded.exercises,
  });
}

function loadPlans(teamId: number, plans: Plan[]) {
  const trees = TemplateTransform.deserializeProgramWorkouts(
    plans.map(({ id, title, published = true }) => ({
      id,
      date: DAY,
      isSubscription: false,
      published,
      teamTitle: 'Varsity',
      teamLogo: null,
      workout: { id: id + 1000, title, instruction: '' },
    })),
    teamId,
  );
  const records = flattenProgramWorkouts(trees);
  const programWorkoutsByDate = { [DAY]: Object.values(records.programWorkouts) };
  dispatch({ type: TEMPLATE_ACTIONS.LOAD_PROGRAM_WORKOUTS, ...records, programWorkoutsByDate, teamId });
}

const titlesOn = (date: string, athleteId?: number) =>
  selectDayItems(getState(), date, { teamId: athleteId ? VARSITY : PERSONAL_TEAM, athleteId }).map(
    ({ title }) => title,
  );

const countsOn = (date: string) => {
  const { completedSessions, unpublishedSessions, uncompletedSessions } = selectDayCounts(getState(), date);
  return [completedSessions, unpublishedSessions, uncompletedSessions];
};

beforeEach(() => {
  dispatch({ type: 'RESET_ALL' });
  dispatch({ type: USER_ACTIONS.INITIALIZED, value: { id: 1, personalTeam: { id: PERSONAL_TEAM } } });
});

const own = { team_id: PERSONAL_TEAM, team_org_id: null };

test.each<[string, { sessions?: Session[]; plans?: Plan[]; hidden?: number[] }, string[], number[]]>([
  [
    'own sessions first, then by title whatever the case',
    {
      sessions: [
        { id: 100, workout_title: 'Banana' },
        { id: 200, workout_title: 'apple' },
        { id: 300, workout_title: 'Zebra', ...own },
      ],
    },
    ['Zebra', 'apple', 'Banana'],
    [0, 0, 3],
  ],
  [
    'a program on the own calendar is not an own session',
    {
      sessions: [
        { id: 100, workout_title: 'Own', ...own },
        { id: 200, workout_title: 'Base', team_id: PERSONAL_TEAM, team_org_id: 3 },
      ],
    },
    ['Own', 'Base'],
    [0, 0, 2],
  ],
  [
    'a session stands for its plan',
    {
      sessions: [{ id: 100, workout_title: 'Legs' }],
      plans: [
        { id: 101, title: 'Legs' },
        { id: 500, title: 'Arms', published: false },
      ],
    },
    ['Arms', 'Legs'],
    [0, 1, 1],
  ],
  [
    'a hidden team takes its plan along',
    {
      sessions: [
        { id: 100, workout_title: 'Legs' },
        { id: 200, workout_title: 'Own', ...own },
      ],
      plans: [{ id: 101, title: 'Legs' }],
      hidden: [VARSITY],
    },
    ['Own'],
    [0, 0, 1],
  ],
  [
    'a moved session is not on its old day, nor is its plan',
    {
      sessions: [{ id: 100, workout_title: 'Legs', saved: { date_rescheduled: NEXT_DAY } }],
      plans: [{ id: 101, title: 'Legs' }],
    },
    [],
    [0, 0, 0],
  ],
  [
    'a new session is not done because it is still empty',
    { sessions: [{ id: 100, workout_title: 'New', ...own }] },
    ['New'],
    [0, 0, 1],
  ],
  [
    'equal numbers of a session and a plan are two things',
    {
      sessions: [{ id: 100, workout_title: 'Done', saved: { completed: true } }],
      plans: [{ id: 100, title: 'Draft', published: false }],
    },
    ['Done', 'Draft'],
    [1, 1, 0],
  ],
])('%s', (_, { sessions = [], plans = [], hidden = [] }, titles, counts) => {
  loadSessions(sessions);
  loadPlans(PERSONAL_TEAM, plans);
  dispatch(setTeamFilter(hidden));
  expect(titlesOn(DAY)).toEqual(titles);
  expect(countsOn(DAY)).toEqual(counts);
});

test('a session is done with its last set, and open again without it', () => {
  const made = { param_1_made: 1, param_2_made: 1 };
  loadSessions([{ id: 100, blocks: [{ id: 110, exercises: [{ id: 120, ...made }] }] }]);
  const counts = [countsOn(DAY)];
  for (const param_3_made of [1, 0]) {
    dispatch({ type: ACTIONS.SAVE_EXERCISE_DATA, exercise: { id: 120, param_3_made } });
    counts.push(countsOn(DAY));
  }
  expect(counts).toEqual([
    [0, 0, 1],
    [1, 0, 0],
    [0, 0, 1],
  ]);
});

test('plans wait for the sessions that may stand for them', () => {
  loadPlans(PERSONAL_TEAM, [{ id: 101, title: 'Legs' }]);
  expect(titlesOn(DAY)).toEqual([]);
  loadSessions([]);
  expect(titlesOn(DAY)).toEqual(['Legs']);
});

test('a session that was moved and then unpublished leaves its plan on the day it was planned for', () => {
  const moved = { id: 100, workout_title: 'Legs', saved: { date_rescheduled: NEXT_DAY } };
  loadSessions([moved], ANA);
  loadPlans(VARSITY, [{ id: 101, title: 'Legs' }]);
  expect([titlesOn(DAY, ANA), titlesOn(NEXT_DAY, ANA)]).toEqual([[], ['Legs']]);
  loadPlans(VARSITY, [{ id: 101, title: 'Legs', published: false }]);
  loadSessions([], ANA);
  expect([titlesOn(DAY, ANA), titlesOn(NEXT_DAY, ANA)]).toEqual([['Legs'], []]);
});

test('a coach sees all that an athlete or a team has, whatever the own filter hides', () => {
  const blocks = [{ id: 110, exercises: [] }];
  loadSessions([{ id: 100, workout_title: 'Legs', blocks }], ANA);
  loadPlans(VARSITY, [
    { id: 101, title: 'Legs' },
    { id: 500, title: 'Draft', published: false },
  ]);
  dispatch(setTeamFilter([VARSITY]));

  dispatch(setAthleteContext(ANA, VARSITY));
  expect(titlesOn(DAY, ANA)).toEqual(['Draft', 'Legs']);
  expect(countsOn(DAY)).toEqual([0, 1, 1]);

  dispatch(setTeamContext(VARSITY));
  expect(countsOn(DAY)).toEqual([0, 1, 1]);
});
