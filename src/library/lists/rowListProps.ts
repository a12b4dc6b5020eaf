import type { ExerciseListItem } from '@/library/api';

/** Logo and space around it: lists scroll anywhere without measuring their rows. */
export const ITEM_HEIGHT = 64;

/** For a list of exercises or circuits in sections, whose headings have a height of their own. */
export const sectionListProps = {
  keyExtractor: ({ id }: ExerciseListItem) => String(id),
  initialNumToRender: 10,
  windowSize: 5,
  keyboardShouldPersistTaps: 'handled',
  automaticallyAdjustKeyboardInsets: true,
} as const;

/** For a flat one. It changes while somebody types, so it draws little more than what is in view. */
export const rowListProps = {
  ...sectionListProps,
  initialNumToRender: 8,
  maxToRenderPerBatch: 2,
  windowSize: 3,
  getItemLayout: (_items: unknown, index: number) => ({
    length: ITEM_HEIGHT,
    offset: ITEM_HEIGHT * index,
    index,
  }),
};
