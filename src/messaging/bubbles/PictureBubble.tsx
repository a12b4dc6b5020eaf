/*
 * Shows a picture in a bubble and keeps whether its full-screen viewer is open.
 */
import { useState } from 'react';
import { Pressable, type PressableProps } from 'react-native';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { PictureViewer } from '../attachments/PictureViewer';
import { BubbleStyles } from './bubbleStyles';

type PictureBubbleProps = Pick<PressableProps, 'style' | 'onLongPress'> & { url: string; alt: string };

/** A photo or a GIF. A tap shows it on the whole screen. */
export function PictureBubble({ url, alt, ...props }: PictureBubbleProps) {
  // Each bubble has its own state. The viewer is a sibling of the Pressable, not its child, so
  // touches in it are not presses on the bubble.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Pressable {...props} role="button" aria-label={`Open the ${alt}`} onPress={() => setIsOpen(true)}>
        <RemoteImage url={url} style={BubbleStyles.picture} />
      </Pressable>
      <PictureViewer url={url} alt={alt} isOpen={isOpen} close={() => setIsOpen(false)} />
    </>
  );
}
