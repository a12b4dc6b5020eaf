import type { FastifyRequest } from 'fastify';
import type { BoardFilter, BoardReply, BoardRow, BoardSelection } from '@/leaderboard/api';
import type { UserRow } from '../tables.ts';
import { ageOn, dayIn } from './dates.ts';
import { thumbnailAddress } from './pictures.ts';

const GENDER: BoardFilter = {
  key: 'gender',
  title: 'Gender',
  options: { 0: 'All Genders', 1: 'Male', 2: 'Female' },
};

const AGE: BoardFilter = {
  key: 'age',
  title: 'Age',
  options: { 0: 'All Ages', 1: 'Under 18', 2: '18 to 29', 3: '30 to 44', 4: '45 and over' },
};

/** The oldest of each age group. */
const OLDEST = [Number.POSITIVE_INFINITY, 17, 29, 44, Number.POSITIVE_INFINITY];

export const PEOPLE_FILTERS = [GENDER, AGE];

/** A board starts among people of one's own gender. */
export const peopleSelection = ({ gender_enum }: UserRow): BoardSelection => ({
  gender: String(gender_enum in GENDER.options ? gender_enum : 0),
  age: '0',
});

/** Somebody's result, with what the boards of lifts and of circuits both need. */
export type Result = {
  user_id: number;
  name: string;
  image: string | null;
  gender_enum: number;
  date_of_birth: string | null;
  day: string;
  score: number;
};

/** The people whom the selection lets through. */
export function selectPeople<Row extends Result>(results: Row[], selection: BoardSelection) {
  const gender = Number(selection.gender ?? 0);
  const group = Number(selection.age ?? 0);
  const today = dayIn('UTC');
  const isOfAge = ({ date_of_birth }: Result) => {
    if (!group) return true;
    const age = date_of_birth ? ageOn(today, date_of_birth) : -1;
    return age > (group === 1 ? -1 : OLDEST[group - 1]) && age <= OLDEST[group];
  };
  return results.filter((result) => (!gender || result.gender_enum === gender) && isOfAge(result));
}

const TOP = 100;
const AROUND = 25;

/**
 * A board of results that come best first. Those that read the same share a rank. Of a long board the top is sent and
 * the surroundings of the caller; a shared rank stays whole.
 */
export function buildBoard<Row extends Result>(
  request: FastifyRequest,
  title: string,
  results: Row[],
  describe: (
    result: Row,
  ) => Pick<BoardRow, 'value' | 'units' | 'scaledValue' | 'isFlagged' | 'confidenceScore'>,
  sortedBy: 'value' | 'scaledValue' = 'value',
): BoardReply {
  const described = results.map(describe);
  const ranks: number[] = [];
  for (const [index, { [sortedBy]: value }] of described.entries()) {
    ranks.push(index > 0 && value === described[index - 1][sortedBy] ? ranks[index - 1] : index + 1);
  }
  const toRow = (index: number): BoardRow => {
    const result = results[index];
    return {
      userId: result.user_id,
      rank: ranks[index],
      fullName: result.name,
      imageProfile: thumbnailAddress(request, result.image),
      date: result.day,
      ...described[index],
    };
  };
  const startOfRank = (index: number) => ranks[Math.max(0, index)] - 1;
  const endOfRank = (index: number) => {
    let end = Math.min(index, results.length);
    while (end < results.length && ranks[end] === ranks[end - 1]) end += 1;
    return end;
  };

  const own = results.findIndex(({ user_id }) => user_id === request.user.id);
  const topEnd = endOfRank(TOP);
  const parts: [start: number, end: number][] = results.length > 0 ? [[0, topEnd]] : [];
  if (own >= topEnd) {
    const start = Math.max(topEnd, startOfRank(own - AROUND));
    const end = endOfRank(own + AROUND);
    if (start === topEnd) parts[0][1] = end;
    else parts.push([start, end]);
  }
  return {
    title,
    numberOfRecordsInFullLeaderboard: results.length,
    sections: parts.map(([start, end]) => ({
      isEndOfLeaderboard: end === results.length,
      rows: Array.from({ length: end - start }, (_, index) => toRow(start + index)),
    })),
    ...(own >= 0 && { userRow: toRow(own) }),
  };
}

/** With fewer others a percentile says nothing. */
const FEWEST_OTHERS = 10;

/**
 * The share of other people, in whole percent, whom a score beats; null with too few of them. `compare` puts the
 * better one first. Only who has nobody ahead beats all.
 */
export function percentileOf(others: number[], score: number, compare: (a: number, b: number) => number) {
  if (others.length < FEWEST_OTHERS) return null;
  const beaten = others.filter((other) => compare(score, other) < 0).length;
  const isAhead = others.some((other) => compare(other, score) < 0);
  return Math.min(isAhead ? 99 : 100, Math.round((100 * beaten) / others.length));
}
