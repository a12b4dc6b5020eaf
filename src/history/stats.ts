export const ACTIONS = {
  UPDATE_STATS_WORKING_MAX: 'update-stats-working-max',
  UPDATE_STATS_PERSONAL_RECORD: 'update-stats-personal-record',
  UPDATE_STATS_CIRCUIT_PERSONAL_RECORD: 'update-stats-circuit-personal-record',
} as const;

type StatsEntry = { value: number | string; units: string };
/** `rawValue` is the score as a number, a time in seconds. */
type CircuitRecordEntry = StatsEntry & { rawValue: number };

type OfExercise = { userId: number; exerciseId: number };
type OfCircuit = { userId: number; circuitId: number; circuitType: number };

/** Without an entry there is none any more. */
type Action =
  | ({
      type: typeof ACTIONS.UPDATE_STATS_WORKING_MAX | typeof ACTIONS.UPDATE_STATS_PERSONAL_RECORD;
      entry?: StatsEntry;
    } & OfExercise)
  | ({
      type: typeof ACTIONS.UPDATE_STATS_CIRCUIT_PERSONAL_RECORD;
      entry?: CircuitRecordEntry;
    } & OfCircuit);

/** The best figures of people, as the server or what was logged since has them. */
export type StatsState = {
  workingMaxes: Record<string, StatsEntry | undefined>;
  personalRecords: Record<string, StatsEntry | undefined>;
  circuitPersonalRecords: Record<string, CircuitRecordEntry | undefined>;
};

const initial: StatsState = { workingMaxes: {}, personalRecords: {}, circuitPersonalRecords: {} };

const exerciseKey = ({ userId, exerciseId }: OfExercise) => `${userId}-${exerciseId}`;
const circuitKey = ({ userId, circuitId, circuitType }: OfCircuit) => `${userId}-${circuitId}-${circuitType}`;

export function stats(state = initial, action: Action): StatsState {
  switch (action.type) {
    case ACTIONS.UPDATE_STATS_WORKING_MAX:
      return { ...state, workingMaxes: { ...state.workingMaxes, [exerciseKey(action)]: action.entry } };
    case ACTIONS.UPDATE_STATS_PERSONAL_RECORD:
      return { ...state, personalRecords: { ...state.personalRecords, [exerciseKey(action)]: action.entry } };
    case ACTIONS.UPDATE_STATS_CIRCUIT_PERSONAL_RECORD: {
      const circuitPersonalRecords = { ...state.circuitPersonalRecords, [circuitKey(action)]: action.entry };
      return { ...state, circuitPersonalRecords };
    }
    default:
      return state;
  }
}

type State = { stats: StatsState };

export const selectWorkingMax = ({ stats }: State, exercise: OfExercise) =>
  stats.workingMaxes[exerciseKey(exercise)];

export const selectPersonalRecord = ({ stats }: State, exercise: OfExercise) =>
  stats.personalRecords[exerciseKey(exercise)];

export const selectCircuitPersonalRecord = ({ stats }: State, circuit: OfCircuit) =>
  stats.circuitPersonalRecords[circuitKey(circuit)];

export const setWorkingMax = (exercise: OfExercise, entry?: StatsEntry) => ({
  type: ACTIONS.UPDATE_STATS_WORKING_MAX,
  ...exercise,
  entry,
});

export const setPersonalRecord = (exercise: OfExercise, entry?: StatsEntry) => ({
  type: ACTIONS.UPDATE_STATS_PERSONAL_RECORD,
  ...exercise,
  entry,
});

export const setCircuitPersonalRecord = (circuit: OfCircuit, entry?: CircuitRecordEntry) => ({
  type: ACTIONS.UPDATE_STATS_CIRCUIT_PERSONAL_RECORD,
  ...circuit,
  entry,
});
