export const ACTIONS = { RESET_ALL: 'RESET_ALL' } as const;

type Action = { type: typeof ACTIONS.RESET_ALL };

export type StatsEntry = { value: number | string; units: string };

/** Figures that several cards show at once, keyed "user id-exercise id". */
export type StatsState = {
  workingMaxes: Record<string, StatsEntry>;
  personalRecords: Record<string, StatsEntry>;
  circuitPersonalRecords: Record<string, StatsEntry & { rawValue: number }>;
};

const initial: StatsState = { workingMaxes: {}, personalRecords: {}, circuitPersonalRecords: {} };

export function stats(state = initial, action: Action): StatsState {
  return action.type === ACTIONS.RESET_ALL ? initial : state;
}
