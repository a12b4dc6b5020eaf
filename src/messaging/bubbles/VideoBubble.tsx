import { useState } from 'react';
import { Pressable, type PressableProps } from 'react-native';
import { VideoPlayer } from '../attachments/VideoPlayer';
import { BubbleStyles } from './bubbleStyles';
import { VideoStill } from './VideoStill';

type VideoBubbleProps = Pick<PressableProps, 'style' | 'onLongPress'> & {
  url: string;
  thumbnail?: string | null;
};

/** A video of the message's own. Players are heavy: there is one from the tap on. */
export function VideoBubble({ url, thumbnail, ...props }: VideoBubbleProps) {
  const [isPlaying, setIsPlaying] = useState(false);
  return (
    <Pressable
      {...props}
      role={isPlaying ? undefined : 'button'}
      aria-label={isPlaying ? undefined : 'Play the video'}
      tabIndex={isPlaying ? -1 : 0}
      onPress={() => setIsPlaying(true)}
    >
      {isPlaying ? (
        <VideoPlayer url={url} style={BubbleStyles.picture} />
      ) : (
        <VideoStill picture={thumbnail} />
      )}
    </Pressable>
  );
}
