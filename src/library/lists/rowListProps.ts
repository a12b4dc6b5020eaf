/** Logo and space around it: lists scroll anywhere without measuring their rows. */
export const ITEM_HEIGHT = 64;

/** For every list of exercises or circuits. */
export const rowListProps = {
  keyExtractor: ({ id }: { id: number }) => String(id),
  keyboardShouldPersistTaps: 'handled',
  automaticallyAdjustKeyboardInsets: true,
} as const;
