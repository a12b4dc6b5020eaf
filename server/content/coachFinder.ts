/**
 * Holds the choices of a short questionnaire that ends in training programs. The opening question
 * leads to a goal, the goal to a question of its own, and each answer to that one to a list of
 * programs. Nothing is computed here: the programs are constants that the answers share by
 * reference, so a change to one shows under every answer that lists it.
 */
type Program = { title: string; name: string; picture: string; sessionsPerWeek: number; text: string };

/**
 * With 3 sessions a week it is the only program for two or three days, and the last choice for
 * four or more, after two programs with 4.
 */
const BASE: Program = {
  title: 'Base',
  name: 'Base Strength',
  picture: 'base.png',
  sessionsPerWeek: 3,
  text: 'Six weeks of squats, presses and pulls.\\nFor whoever begins or begins again.',
};
const PEAK: Program = {
  title: 'Peak',
  name: 'Peak Week by Week',
  picture: 'peak.png',
  sessionsPerWeek: 4,
  text: 'Heavier every week, up to a new best.\\nYou should know the big lifts.',
};
const OFF_SEASON: Program = {
  title: 'Off-Season',
  name: 'Off-Season Muscle',
  picture: 'off-season.png',
  sessionsPerWeek: 4,
  text: 'Time for what the season leaves out.',
};
const MOVE_WELL: Program = {
  title: 'Move Well',
  name: 'Move Well',
  picture: 'move-well.png',
  sessionsPerWeek: 2,
  text: 'Mobility and control.\\nNeeds a mat and a wall.',
};
const FIRST_5K: Program = {
  title: 'First 5K',
  name: 'First Five Kilometers',
  picture: 'first-5k.png',
  sessionsPerWeek: 3,
  text: 'From walking to running in eight weeks.',
};

/**
 * `programs` may be empty, so a reader can't count on a first one.
 */
type Answer = { title: string; programs: Program[] };
type Goal = { title: string; question: string; answers: Answer[] };

export const QUESTION = {
  title: 'What is your goal?',
  subtitle: 'Choose what matters most to you now.',
};

/** Each goal leads to a second question, and its answers to programs, the best first. */
export const GOALS: Goal[] = [
  {
    title: 'Get stronger',
    question: 'How many days a week can you train?',
    answers: [
      { title: 'Two or three', programs: [BASE] },
      { title: 'Four or more', programs: [PEAK, OFF_SEASON, BASE] },
      // Nobody coaches it yet, so the app leaves it out.
      { title: 'Every day', programs: [] },
    ],
  },
  {
    title: 'Feel better',
    question: 'What do you like to do?',
    answers: [
      { title: 'Run', programs: [FIRST_5K] },
      { title: 'Stretch and balance', programs: [MOVE_WELL, FIRST_5K] },
    ],
  },
];
