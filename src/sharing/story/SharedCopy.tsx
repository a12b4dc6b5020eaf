import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { console } from '@/core/logger';
import type { PictureFile, Sharing } from '@/platform/media/picture';
import { PICTURE_WIDTH, sharePicture } from '@/platform/media/sharePicture';
import { InertView } from '@/platform/windows/InertView';
import { PAPER, PaperScale } from './paper';
import { PicturesToCome } from './StoryPicture';

/** How long the page waits for the pictures on it. One that has not come by then is left out. */
const PATIENCE_MS = 1000;

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

type SharedCopyProps = {
  file: PictureFile;
  onEnd: (sharing: Sharing | 'failed') => void;
  children: React.ReactNode;
};

/**
 * The page that becomes a picture: drawn once more, behind the one that is seen and in a size of its own, so that the
 * picture is the same from every phone and window. It shares itself as soon as it is whole.
 */
export function SharedCopy({ file, onEnd, children }: SharedCopyProps) {
  const view = useRef<React.ComponentRef<typeof View>>(null);
  const toCome = useRef<Promise<void>[]>([]);

  function expect() {
    const { promise, resolve } = Promise.withResolvers<void>();
    toCome.current.push(promise);
    return resolve;
  }

  const share = useEffectEvent(async () => {
    await Promise.race([Promise.all(toCome.current), pause(PATIENCE_MS)]);
    // What has just come is drawn with the next frame.
    await nextFrame();
    await nextFrame();
    // The person has left.
    if (!view.current) return;
    try {
      onEnd(await sharePicture(view.current, file));
    } catch (error) {
      console.error('Error sharing:', error);
      onEnd('failed');
    }
  });
  useEffect(() => void share(), []);

  const scale = PICTURE_WIDTH / PAPER.width;
  return (
    <InertView isInert style={styles.behind}>
      <View ref={view} collapsable={false} style={{ width: PICTURE_WIDTH, height: PAPER.height * scale }}>
        <PicturesToCome value={expect}>
          <PaperScale value={scale}>{children}</PaperScale>
        </PicturesToCome>
      </View>
    </InertView>
  );
}

const styles = StyleSheet.create({ behind: { position: 'absolute', top: 0, left: 0, zIndex: -1 } });
