/** Logo and space around it: lists scroll anywhere without measuring their rows. */
export const ITEM_HEIGHT = 64;

/** For a list of exercises or circuits in sections, whose headings have a height of their own. */
export const sectionListProps = {
  keyExtractor: ({ id }: { id: number }) => String(id),
  initialNumToRender: 10,
  windowSize: 5,
  keyboardShouldPersistTaps: 'handled',
  automaticallyAdjustKeyboardInsets: true,
} as const;
