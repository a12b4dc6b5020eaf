/** A session that travels with a message: enough to load it again on another device. */
export type SessionPreviewData = {
  type: 0;
  sessionId: number;
  programWorkoutId: number;
  athleteId: number;
  teamId: number;
  /** "YYYY-MM-DD". */
  date: string;
};
