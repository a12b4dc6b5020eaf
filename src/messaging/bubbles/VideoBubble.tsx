import { useState } from 'react';
import { Pressable, type PressableProps } from 'react-native';
import { BubbleStyles } from './bubbleStyles';
import { VideoStill } from './VideoStill';

type VideoBubbleProps = Pick<PressableProps, 'style' | 'onLongPress'> & {
  /** Stands there until somebody starts the video. */
  picture?: string | null;
  /** The player. Players are heavy: there is one from the tap on. */
  children: React.ReactNode;
};

export function VideoBubble({ picture, children, ...props }: VideoBubbleProps) {
  const [isPlaying, setIsPlaying] = useState(false);
  return (
    <Pressable
      {...props}
      role={isPlaying ? undefined : 'button'}
      aria-label={isPlaying ? undefined : 'Play the video'}
      tabIndex={isPlaying ? -1 : 0}
      onPress={() => setIsPlaying(true)}
    >
      {isPlaying ? children : <VideoStill picture={picture} style={BubbleStyles.picture} />}
    </Pressable>
  );
}
