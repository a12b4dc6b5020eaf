import type { PressableProps } from 'react-native';
import { useVideoPicture } from '@/library/video/useVideoPicture';
import { YoutubeVimeoPlayer } from '@/library/video/YoutubeVimeoPlayer';
import { VideoBubble } from './VideoBubble';

type LinkedVideoProps = Pick<PressableProps, 'style' | 'onLongPress'> & { link: string };

/** The video of another site that a message links to. Its player is a page of its own, loaded with the tap. */
export const LinkedVideo = ({ link, ...props }: LinkedVideoProps) => (
  <VideoBubble {...props} picture={useVideoPicture(link)}>
    <YoutubeVimeoPlayer url={link} autoPlay />
  </VideoBubble>
);
