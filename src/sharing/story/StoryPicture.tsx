import { createContext, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ImageStyle } from 'react-native';
import { Picture } from '@/platform/media/Picture';
import { Box, PaperScale } from './paper';

/** Hears of each picture of a page that is still to come; what it returns is called when that one is there, or has failed. */
export const PicturesToCome = createContext(() => () => {});

type StoryPictureProps = {
  url: string;
  /** Its width and height, in units of the story's paper. */
  side: number;
  radius?: number;
  /** Drawn in place of a picture that doesn't come. */
  standIn?: React.ReactElement;
};

/** A picture from the server on a page of a story. */
export function StoryPicture({ url, side, radius = 0, standIn }: StoryPictureProps) {
  const scale = use(PaperScale);
  const expect = use(PicturesToCome);
  const [hasFailed, setHasFailed] = useState(false);
  const settle = useRef(() => {});

  const begin = useEffectEvent(() => {
    if (url) settle.current = expect();
  });
  useEffect(() => begin(), []);

  if (!url || hasFailed) return standIn;
  const frame: ImageStyle = { width: side * scale, height: side * scale, borderRadius: radius * scale };
  return (
    <Box>
      <Picture
        url={url}
        alt=""
        style={frame}
        onLoad={() => settle.current()}
        onError={() => {
          setHasFailed(true);
          settle.current();
        }}
      />
    </Box>
  );
}
