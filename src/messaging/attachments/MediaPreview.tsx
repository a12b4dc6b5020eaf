/*
 * Draws an attachment from the `media` it is given and keeps no state of its own. Without a `uri`
 * it shows a waiting notice; with one it shows the video or picture, under a dark cover while the
 * upload runs or after it has failed. The cover holds either the reason with a possible retry, or
 * a ring that closes as the upload proceeds.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { explain } from '@/core/feedback';
import { isFinal } from '@/core/server/ask';
import type { AttachedMedia } from './useMedia';
import { VideoPlayer } from './VideoPlayer';

type MediaPreviewProps = { media: AttachedMedia; retry: () => void };

/** The photo, video or GIF in the composer, how far its upload is, and why it failed. Fills the frame it stands in. */
export function MediaPreview({ media, retry }: MediaPreviewProps) {
  const { uri, isVideo, progress, error } = media;
  // An empty `uri` ends here, so the player and the picture below have an address to work with.
  if (!uri) return <Preparing />;
  // An error wins over progress: an upload that failed at 0.4 shows the reason and not the ring.
  // Without an error the cover disappears once `progress` reaches 1. A final error gets no retry
  // button.
  return (
    <View style={[StyleSheet.absoluteFill, styles.frame]}>
      {isVideo ? (
        <VideoPlayer url={uri} isPaused style={styles.media} />
      ) : (
        <RemoteImage url={uri} alt="Your attachment" style={styles.media} />
      )}
      {isVideo && (
        <View style={styles.note}>
          <Paragraph maxFontSizeMultiplier={1.2} style={styles.noteText}>
            Videos older than 30 days are automatically archived.
          </Paragraph>
        </View>
      )}
      {error ? (
        <View role="alert" style={styles.cover}>
          <Paragraph maxFontSizeMultiplier={1.5} style={styles.text}>
            {`The upload failed. ${explain(error)}`}
          </Paragraph>
          {!isFinal(error) && <SecondaryButton text="Try Again" onPress={retry} style={styles.retry} />}
        </View>
      ) : (
        progress < 1 && (
          <View style={styles.cover}>
            <Progress fraction={progress} />
          </View>
        )
      )}
    </View>
  );
}

/** Phones make a copy of a video before they hand it over. */
const Preparing = () => (
  <View style={[StyleSheet.absoluteFill, styles.cover]}>
    <ActivityIndicator color={COLORS.ALWAYS_WHITE} />
    <Paragraph maxFontSizeMultiplier={1.5} style={styles.text}>
      {'Loading media.\nLong videos may take a bit.'}
    </Paragraph>
  </View>
);

const SIZE = 55;
const THICKNESS = 5;
/**
 * A stroke lies half inside and half outside its path, so the radius leaves room for the outer
 * half: (55 - 5) / 2 = 25, and 25 + 2.5 = 27.5 just reaches the edge. A larger radius would have
 * the ring cut off.
 */
const RADIUS = (SIZE - THICKNESS) / 2;
/**
 * The circumference, about 157.1, so that one dash goes round the circle exactly once.
 */
const LENGTH = 2 * Math.PI * RADIUS;

/**
 * Expects a fraction from 0 to 1. The offset hides the part of the dash still to come: at 0.25 it
 * is 157.1 × 0.75, about 117.8, which leaves a quarter of the ring visible. The fainter circle
 * beneath marks the full round.
 */
function Progress({ fraction }: { fraction: number }) {
  // Rounded down, so that 100% does not appear early: 0.996 gives 99.
  const percent = Math.floor(100 * fraction);
  // Shared by both circles, so that they lie exactly on each other.
  const circle = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, fill: 'none', strokeWidth: THICKNESS };
  return (
    <View
      role="progressbar"
      aria-label="Uploading"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={percent}
      style={styles.progress}
    >
      <View style={styles.circle}>
        <Svg aria-hidden width={SIZE} height={SIZE}>
          <Circle {...circle} stroke={COLORS.ALWAYS_WHITE} strokeOpacity={0.25} />
          <Circle
            {...circle}
            stroke={COLORS.ALWAYS_WHITE}
            strokeDasharray={[LENGTH, LENGTH]}
            strokeDashoffset={LENGTH * (1 - fraction)}
          />
        </Svg>
      </View>
      <Paragraph allowFontScaling={false} style={styles.percent}>
        {`${percent}%`}
      </Paragraph>
    </View>
  );
}

/**
 * `media` takes the height that the note leaves, or the whole frame when there is no note. `cover`
 * is positioned absolutely and takes no room from either.
 */
const styles = StyleSheet.create({
  frame: { backgroundColor: COLORS.BACKGROUND_GRAY },
  media: { flex: 1, width: '100%', height: 'auto' },
  note: {
    ...Layout.columnJustifyCenter,
    minHeight: 40,
    paddingHorizontal: PADDING_INCREMENT,
    backgroundColor: COLORS.ALWAYS_WHITE,
  },
  noteText: {
    fontSize: 12,
    fontFamily: FontStyles.italicFont,
    textAlign: 'center',
    color: COLORS.ALWAYS_BLACK,
  },
  cover: {
    ...StyleSheet.absoluteFill,
    ...Layout.columnJustifyCenter,
    padding: 2 * PADDING_INCREMENT,
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  text: { fontSize: 14, textAlign: 'center', color: COLORS.ALWAYS_WHITE },
  retry: { color: COLORS.ALWAYS_WHITE },
  progress: { ...Layout.columnJustifyCenter, width: SIZE, height: SIZE },
  // Turned, so that the progress begins at the top and not on the right.
  circle: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  percent: { fontSize: 14, color: COLORS.ALWAYS_WHITE },
});
