/*
 * Reducer that keeps loaded graphs by user and then by name, next to a loading flag for each user.
 * A load begins by replacing the user's entry, and each graph that arrives is added to it.
 */
import { ACTIONS } from '@/core/user';

export type AthleteGraph = {
  title: string;
  startDate?: string;
  endDate?: string;
  calculations: unknown;
  discreteValues: number[];
  cumulativeValues: number[];
};

/** User id → that user's graphs by name, and whether they are being loaded. */
export type AthleteProfileData = Record<number, { loading?: boolean; [name: string]: unknown }>;

/**
 * A loaded graph carries its content in the action itself, beside the name and the user it is
 * filed under.
 */
type Action =
  | ({ type: typeof ACTIONS.LOAD_ATHLETE_PROFILE_GRAPH; name: string; userId: number } & AthleteGraph)
  | {
      type:
        | typeof ACTIONS.LOADING_ATHLETE_PROFILE_GRAPH
        | typeof ACTIONS.LOADING_ATHLETE_PROFILE_GRAPH_FAILED;
      userId: number;
    }
  | { type: typeof ACTIONS.CLEAR_ATHLETE_PROFILE_GRAPHS };

const none: AthleteProfileData = {};

export function athleteProfileData(state = none, action: Action): AthleteProfileData {
  switch (action.type) {
    case ACTIONS.LOAD_ATHLETE_PROFILE_GRAPH: {
      // Takes off what only addresses the graph; the rest is stored under its name.
      const { type, name, userId, ...graph } = action;
      // Undefined for a user without an entry, which spreads to nothing: the graph is then stored
      // without a loading flag.
      const held = state[userId] && { ...state[userId], loading: false };
      return { ...state, [userId]: { ...held, [name]: graph } };
    }
    case ACTIONS.LOADING_ATHLETE_PROFILE_GRAPH:
      // Replaces the whole entry, so the user's earlier graphs are gone as soon as loading starts.
      // A failure does the same and leaves only the flag.
      return { ...state, [action.userId]: { loading: true } };
    case ACTIONS.LOADING_ATHLETE_PROFILE_GRAPH_FAILED:
      return { ...state, [action.userId]: { loading: false } };
    case ACTIONS.CLEAR_ATHLETE_PROFILE_GRAPHS:
      // The shared empty object, so clearing a state that is already empty changes no reference.
      return none;
    default:
      return state;
  }
}
