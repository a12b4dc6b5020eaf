export type StatsEntry = { value: number | string; units: string };

/** Figures that several cards show at once, keyed "user id-exercise id". */
export type StatsState = {
  workingMaxes: Record<string, StatsEntry>;
  personalRecords: Record<string, StatsEntry>;
  circuitPersonalRecords: Record<string, StatsEntry & { rawValue: number }>;
};

const initial: StatsState = { workingMaxes: {}, personalRecords: {}, circuitPersonalRecords: {} };

export const stats = (state = initial): StatsState => state;
