type Reaction = {
  reactionId: number;
  emoji: string;
  /** Has a drawing for each theme: `<picture>-light.png` and `<picture>-dark.png`. */
  picture?: string;
};

/** In the order of the picker. The first one stands in for any that a phone does not know. */
export const REACTIONS: Reaction[] = [
  { reactionId: 1, emoji: '👍' },
  { reactionId: 2, emoji: '🏋️', picture: 'barbell' },
  { reactionId: 3, emoji: '🔥' },
  { reactionId: 4, emoji: '👏' },
  { reactionId: 5, emoji: '😂' },
  { reactionId: 6, emoji: '🏆' },
];
