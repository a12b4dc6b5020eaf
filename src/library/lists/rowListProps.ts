import { useTextScale } from '@/platform/text/textScale';

/** Logo and space around it, or three lines of a name. */
const ITEM_HEIGHT = 64;

/** The names in the rows grow with the person's text size, but no further than this. */
export const MOST_TEXT_SCALE = 2;

/** With larger text all rows grow alike: lists scroll anywhere without measuring them. */
export const useItemHeight = () =>
  Math.round(ITEM_HEIGHT * Math.max(1, Math.min(MOST_TEXT_SCALE, useTextScale())));

/** For every list of exercises or circuits. */
export const rowListProps = {
  keyExtractor: ({ id }: { id: number }) => String(id),
  keyboardShouldPersistTaps: 'handled',
  automaticallyAdjustKeyboardInsets: true,
} as const;
