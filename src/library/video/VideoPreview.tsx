/*
 * Draws a tappable tile of fixed size for an exercise's video. Online it shows the still picture,
 * or a play icon while there is none; offline it shows a short notice instead. Tapping calls
 * `onPress` in all three cases.
 */
import { use } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { OnlineContext } from '@/common/OnlineContext';
import { useVideoPicture } from './useVideoPicture';

type VideoPreviewProps = { videoURL: string | null | undefined; onPress: () => void };

/** The small picture of an exercise's video, to tap. */
export function VideoPreview({ videoURL, onPress }: VideoPreviewProps) {
  const { online } = use(OnlineContext);
  // Known at once for a YouTube link, but fetched for a Vimeo one. It stays undefined while that
  // runs or if it fails, and the icon covers both.
  const picture = useVideoPicture(videoURL);
  return (
    <Pressable role="button" aria-label="Show the video" onPress={onPress} style={styles.tile}>
      {online && picture && <RemoteImage url={picture} style={styles.picture} />}
      {online && !picture && <Icon name="play-circle" size={20} color={COLORS.ALWAYS_WHITE} />}
      {!online && <Paragraph style={styles.offline}>Video Not Available Offline</Paragraph>}
    </Pressable>
  );
}

/**
 * The picture repeats the tile's 100 by 56, and the hidden overflow clips it to the rounded
 * corners.
 */
const styles = StyleSheet.create({
  tile: {
    ...Layout.columnJustifyCenter,
    width: 100,
    height: 56,
    marginVertical: 9,
    marginRight: PADDING_INCREMENT,
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: COLORS.ALWAYS_BLACK,
  },
  picture: { width: 100, height: 56 },
  offline: { fontSize: 8, textAlign: 'center', color: COLORS.ALWAYS_WHITE },
});
