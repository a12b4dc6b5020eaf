import type { View } from 'react-native';
import { paintView } from './paintView.web';
import { PICTURE_PIXELS, type PictureFile, type Sharing } from './picture';

/** How wide a view has to be laid out. `paintView` paints all of it anew at the picture's size, so nothing gets blurred. */
export const PICTURE_WIDTH = 405;

function download(file: File) {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = file.name;
  link.click();
  // The browser may go on reading the file for a while after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

/** Makes a picture of a view and offers the ways to share it, or downloads it where there are none. */
export async function sharePicture(
  view: React.ComponentRef<typeof View>,
  { name, type }: PictureFile,
): Promise<Sharing> {
  const canvas = await paintView(view as unknown as HTMLElement, PICTURE_PIXELS);
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, 1));
  if (!picture) throw new Error('The browser made no picture');
  const file = new File([picture], `${name}.${type === 'image/png' ? 'png' : 'jpg'}`, { type });
  if (navigator.canShare?.({ files: [file] })) {
    try {
      await navigator.share({ files: [file] });
      return 'offered';
    } catch (error) {
      if ((error as Error).name === 'AbortError') return 'cancelled';
      // Refused: the picture was ready too late after the tap, or the system can't share it after all. So it is downloaded.
    }
  }
  download(file);
  return 'downloaded';
}
