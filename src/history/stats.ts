export const ACTIONS = {
  UPDATE_STATS_CIRCUIT_PERSONAL_RECORD: 'update-stats-circuit-personal-record',
} as const;

type Circuit = {
  userId: number;
  circuitId: number;
  /** What its score measures. */
  circuitType: number;
};

type CircuitRecordEntry = {
  /** The score as a number, a time in seconds. */
  rawValue: number;
  value: number | string;
  /** Stands right after the value. */
  units: string;
};

/** Without an entry there is no record any more. */
type Action = Circuit & {
  type: typeof ACTIONS.UPDATE_STATS_CIRCUIT_PERSONAL_RECORD;
  entry?: CircuitRecordEntry;
};

/** People's best scores: as the server has them, and what was logged since, which it may not have heard of. */
type StatsState = { circuitPersonalRecords: Record<string, CircuitRecordEntry | undefined> };

const initial: StatsState = { circuitPersonalRecords: {} };

const keyOf = ({ userId, circuitId, circuitType }: Circuit) => `${userId}-${circuitId}-${circuitType}`;

export function stats(state = initial, action: Action): StatsState {
  if (action.type !== ACTIONS.UPDATE_STATS_CIRCUIT_PERSONAL_RECORD) return state;
  return { circuitPersonalRecords: { ...state.circuitPersonalRecords, [keyOf(action)]: action.entry } };
}

export const selectCircuitPersonalRecord = ({ stats }: { stats: StatsState }, circuit: Circuit) =>
  stats.circuitPersonalRecords[keyOf(circuit)];

export const setCircuitPersonalRecord = (circuit: Circuit, entry?: CircuitRecordEntry) => ({
  type: ACTIONS.UPDATE_STATS_CIRCUIT_PERSONAL_RECORD,
  ...circuit,
  entry,
});
