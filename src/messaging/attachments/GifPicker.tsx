/** Finds a GIF, in a panel above the composer. */
export function GifPicker(_: { onSelected: (url: string) => void; closePicker: () => void }) {
  return null;
}
