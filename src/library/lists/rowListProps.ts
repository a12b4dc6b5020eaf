import type { ExerciseListItem } from '@/library/api';

/** Logo and space around it: lists scroll anywhere without measuring their rows. */
export const ITEM_HEIGHT = 64;

const shared = {
  keyExtractor: ({ id }: ExerciseListItem) => String(id),
  initialNumToRender: 8,
  maxToRenderPerBatch: 2,
  windowSize: 3,
  keyboardShouldPersistTaps: 'handled',
  automaticallyAdjustKeyboardInsets: true,
} as const;

/** For a flat list of exercises or circuits. */
export const rowListProps = {
  ...shared,
  getItemLayout: (_items: unknown, index: number) => ({
    length: ITEM_HEIGHT,
    offset: ITEM_HEIGHT * index,
    index,
  }),
};

/** For one in sections, whose headings have a height of their own. */
export const sectionListProps = shared;
