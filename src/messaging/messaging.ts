/*
 * Loads the catalogue of reactions and keeps it in the store, as a lookup by id and as a list of
 * ids.
 */
import type { AppDispatch } from '@/app/store';
import { loadAllReactions, type ReactionRecord } from './api';

export const ACTIONS = { LOAD_REACTIONS: 'messaging-load-reactions' } as const;

type Action = { type: typeof ACTIONS.LOAD_REACTIONS; reactions: ReactionRecord[] };

/**
 * Both are built from the same action and replaced together, so an id in the list has its record
 * in the lookup. The list keeps the order of the reply, which an object with numeric keys would
 * not.
 */
export type MessagingState = {
  reactionsLookup: Record<number, ReactionRecord>;
  reactionsList: number[];
};

const initial: MessagingState = { reactionsLookup: {}, reactionsList: [] };

/** The catalogue of reactions is the same for everybody, so it outlives a log-out. */
export function messaging(state = initial, action: Action): MessagingState {
  if (action.type !== ACTIONS.LOAD_REACTIONS) return state;
  return {
    reactionsLookup: Object.fromEntries(action.reactions.map((reaction) => [reaction.reactionId, reaction])),
    reactionsList: action.reactions.map((reaction) => reaction.reactionId),
  };
}

export const loadReactions = () => async (dispatch: AppDispatch) => {
  const { data: reactions } = await loadAllReactions();
  // A reply without data changes nothing: a catalogue loaded earlier stays.
  if (reactions) dispatch({ type: ACTIONS.LOAD_REACTIONS, reactions });
};
