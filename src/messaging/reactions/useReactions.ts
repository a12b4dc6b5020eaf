import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { type ReactionRecord, useReactionsQuery } from '../api';

const none: ReactionRecord[] = [];

/** Shown in place of a reaction that is not switched on for the person. */
const PLAIN_REACTION = 1;

/** The reactions that the signed-in person may use, in the order of the catalogue. */
export function useReactions() {
  const { data: catalogue = none } = useReactionsQuery();
  const isOn = useFeatureFlag();
  const supported = isOn(FEATURES.MOBILE_MESSAGING_REACTIONS_V1) ? catalogue : catalogue.slice(0, 1);
  const idOf = (reactionId: number) =>
    supported.some((reaction) => reaction.reactionId === reactionId) ? reactionId : PLAIN_REACTION;
  return {
    supported,
    idOf,
    /** The reaction itself, or the one that is shown for it. */
    find: (reactionId: number) => catalogue.find((reaction) => reaction.reactionId === idOf(reactionId)),
  };
}

export type Reactions = ReturnType<typeof useReactions>;
