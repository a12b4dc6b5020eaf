/*
 * Makes up what a lifter reports about a session: five readiness answers, the length, the effort
 * and a note. The values come from the caller's random source, so another draw in between shifts
 * those that follow.
 */
import type { Log } from './logging.ts';
import type { Random } from './random.ts';

const NOTES = [
  'Felt strong today.',
  'Slept badly, kept it light.',
  'Last set was a grind.',
  'Knee a bit stiff in the warm-up, fine after.',
  'Good speed off the floor.',
  'Short on time, skipped the stretching.',
  'Belt on for the top sets.',
  'Could have added five more.',
  'Gym was packed, long rests.',
  'Legs still heavy from the weekend.',
  'Grip went before the back did.',
  'Best warm-up in weeks.',
  'New shoes, much more stable.',
  'Coffee too late, shaky hands.',
];

/** Readiness in slow waves, with questions or whole surveys left out now and then. */
export function readiness(random: Random, offset: number, lift = 0): Log['readiness'] {
  if (random.chance(0.1)) return undefined;
  // A wave takes about 163 days (2π × 26) and moves between 2.6 and 4.2 before `lift` is added.
  const level = 3.4 + 0.8 * Math.sin(offset / 26) + lift;
  const isPartial = random.chance(0.1);
  // A partial survey keeps three answers and has null for the last two. The spread can pass either
  // end, hence the limits 1 and 5.
  return Array.from({ length: 5 }, (_, question) =>
    isPartial && question > 2 ? null : Math.min(5, Math.max(1, Math.round(level + 0.8 * random.spread()))),
  );
}

/** How long and how hard it was, and sometimes a note. */
export const reflection = (random: Random, isEasy = false): Log => ({
  minutes: isEasy ? random.between(24, 36) : random.between(42, 78),
  rpe: random.chance(0.85) ? random.between(isEasy ? 2 : 6, isEasy ? 5 : 9) : undefined,
  notes: random.chance(0.3) ? random.pick(NOTES) : undefined,
});
