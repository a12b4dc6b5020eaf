/*
 * Shows one picture in a modal where it can be zoomed, with a close button in the corner. The
 * parent owns `isOpen`, and this code asks for a change through `close`. The picture and its
 * spinner sit inside the ZoomArea, while the button stays outside and keeps its size and place.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { ZoomArea } from './ZoomArea';

type PictureViewerProps = { url: string; alt: string; isOpen: boolean; close: () => void };

/** One picture on the whole screen, to look at closely. Stays mounted while closed. */
export function PictureViewer({ isOpen, close, ...picture }: PictureViewerProps) {
  // Nothing is drawn before the first opening: most pictures of a long conversation are never opened.
  const [hasOpened, setHasOpened] = useState(isOpen);
  // Set while rendering, so React repeats the render at once and the modal comes with the same
  // update as `isOpen`. `hasOpened` does not go back to false; later openings and closings change
  // only `visible`.
  if (isOpen && !hasOpened) setHasOpened(true);
  if (!hasOpened) return null;
  return (
    <SlidingModal visible={isOpen} aria-label={picture.alt} onRequestClose={close}>
      <View style={styles.screen}>
        <ZoomedPicture {...picture} />
        <SafeAreaView edges={['top', 'right']} style={styles.corner}>
          <IconButton
            iconKey="close"
            aria-label="Close"
            onPress={close}
            overrideButtonStyle={styles.close}
            overrideIconStyle={styles.closeIcon}
          />
        </SafeAreaView>
      </View>
    </SlidingModal>
  );
}

function ZoomedPicture({ url, alt }: { url: string; alt: string }) {
  // The spinner shows until the picture reports `onLoad`.
  const [isLoading, setIsLoading] = useState(true);
  return (
    <ZoomArea>
      {isLoading && <ActivityIndicator color={COLORS.ALWAYS_WHITE} style={styles.loading} />}
      <RemoteImage isWhole url={url} alt={alt} onLoad={() => setIsLoading(false)} style={styles.picture} />
    </ZoomArea>
  );
}

/**
 * `corner` floats over the picture, which fills the screen, so the button has to come after it in
 * the tree to lie on top.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.ALWAYS_BLACK },
  corner: { position: 'absolute', top: 0, right: 0 },
  close: { borderColor: COLORS.ALWAYS_WHITE, backgroundColor: COLORS.ALWAYS_BLACK },
  closeIcon: { color: COLORS.ALWAYS_WHITE },
  loading: { ...StyleSheet.absoluteFill, ...Layout.columnJustifyCenter },
  picture: { width: '100%', height: '100%' },
});
