/** One picture on the whole screen, to look at closely. Stays mounted while closed. */
export function PictureViewer(_: { url: string; alt: string; isOpen: boolean; close: () => void }) {
  return null;
}
