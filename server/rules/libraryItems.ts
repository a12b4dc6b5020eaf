import type { FastifyRequest } from 'fastify';
import type { CircuitItem, ExerciseItem } from '@/library/api';
import type { Database } from '../database.ts';
import type { CircuitRow, ExerciseRow } from '../tables.ts';
import { thumbnailAddress } from './pictures.ts';

/** Kinds of values by their numbers, as a coach reads them. */
const KINDS: { [kind: number]: string } = {
  1: 'Weight (lb)',
  2: 'Weight (%)',
  3: 'Reps',
  4: 'Time (mm:ss)',
  5: 'Yards',
  6: 'Meters',
  7: 'Inches',
  8: 'Calories',
  9: 'Linear Weight Progression',
  10: 'Miles',
  11: 'Feet',
  12: 'Inches',
  13: 'Other',
  14: 'RPE',
  15: 'Watts',
  17: 'Velocity (m/s)',
  18: 'Seconds',
  19: 'Weight (kg)',
};

const SCORES: { [score: number]: string } = {
  0: 'For Completion',
  1: 'Weight',
  2: 'Reps',
  3: 'Rounds',
  4: 'Time',
  5: 'Yards',
  6: 'Meters',
  7: 'Feet',
  8: 'Calories',
  10: 'Miles',
  12: 'Inches',
  13: 'Other',
  14: 'RPE',
  15: 'Watts',
  16: 'Percent',
  17: 'Velocity (m/s)',
  18: 'Seconds',
  19: 'Data',
};

export const isKind = (kind: number) => kind in KINDS;
export const isScore = (score: number) => score in SCORES;

type OwnerImage = { image: string | null };

/** Exercises by their ids, in no order. */
export function describeExercises(db: Database, request: FastifyRequest, ids: number[]): ExerciseItem[] {
  const rows = db.all<ExerciseRow & OwnerImage>`
    SELECT exercise.*, image FROM exercise JOIN user ON user.id = userId
    WHERE exercise.id IN (SELECT value FROM json_each(${ids}))`;
  return rows.map(({ id, title, userId, instructions, videoUrl, param1Type, param2Type, image }) => ({
    id,
    title,
    userId,
    isCircuit: false,
    instructions,
    prescription: [param1Type, param2Type].flatMap((kind) => KINDS[kind] ?? []).join(' x '),
    logo: thumbnailAddress(request, image),
    hasVideo: Boolean(videoUrl),
    videoUrl,
    param1Type,
    param2Type,
  }));
}

/** Circuits by their ids, in no order. */
export function describeCircuits(db: Database, request: FastifyRequest, ids: number[]): CircuitItem[] {
  const rows = db.all<CircuitRow & OwnerImage & { exerciseIds: string; hasVideo: 0 | 1 }>`
    SELECT circuit.*, image,
      (SELECT json_group_array(exercise_id ORDER BY "order")
       FROM circuit_exercise WHERE circuit_id = circuit.id) AS exerciseIds,
      EXISTS (SELECT 1 FROM circuit_exercise JOIN exercise ON exercise.id = exercise_id
              WHERE circuit_id = circuit.id AND videoUrl IS NOT NULL) AS hasVideo
    FROM circuit JOIN user ON user.id = userId
    WHERE circuit.id IN (SELECT value FROM json_each(${ids}))`;
  return rows.map(({ id, title, userId, instructions, leaderboard, exerciseIds, hasVideo, image }) => ({
    id,
    title,
    userId,
    isCircuit: true,
    instructions,
    prescription: SCORES[leaderboard] ?? '',
    logo: thumbnailAddress(request, image),
    hasVideo: Boolean(hasVideo),
    leaderboard,
    exerciseIds: JSON.parse(exerciseIds),
  }));
}
