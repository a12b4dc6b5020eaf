import { useState } from 'react';
import { Pressable, type PressableProps } from 'react-native';
import { useVideoPicture } from '@/library/video/useVideoPicture';
import { YoutubeVimeoPlayer } from '@/library/video/YoutubeVimeoPlayer';
import { VideoStill } from './VideoStill';

type LinkedVideoProps = Pick<PressableProps, 'style' | 'onLongPress'> & { link: string };

/** The video of another site that a message links to. Its player is a page of its own, loaded with the tap. */
export function LinkedVideo({ link, ...props }: LinkedVideoProps) {
  const picture = useVideoPicture(link);
  const [isPlaying, setIsPlaying] = useState(false);
  return (
    <Pressable
      {...props}
      role={isPlaying ? undefined : 'button'}
      aria-label={isPlaying ? undefined : 'Play the video'}
      tabIndex={isPlaying ? -1 : 0}
      onPress={() => setIsPlaying(true)}
    >
      {isPlaying ? <YoutubeVimeoPlayer url={link} autoPlay /> : <VideoStill picture={picture} />}
    </Pressable>
  );
}
