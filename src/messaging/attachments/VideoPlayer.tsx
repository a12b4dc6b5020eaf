import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { LiveText } from '@/common/kit/text/LiveText';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { Video } from '@/platform/media/Video';

type VideoPlayerProps = {
  url: string;
  /** Whether the video is paused at first; then the person decides. */
  isPaused?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** An address for usage events, without the file's name: whoever has the whole address can see the video. */
const withoutName = (url: string) => url.replace(/[^/]+(\.\w+)(\?.*)?$/, '…$1');

/** Plays a video of a message. Heavy: a list shows a still until somebody wants to see it. */
export function VideoPlayer({ url, isPaused = false, style }: VideoPlayerProps) {
  const [attempt, setAttempt] = useState(1);
  const [hasFailed, setHasFailed] = useState(false);

  function fail(error: string) {
    EventTrackingService.track(SEGMENT_EVENTS.VideoLoadError.key, { error, url: withoutName(url) });
    // A weak signal often lets the second attempt through.
    if (attempt === 1) setAttempt(2);
    else setHasFailed(true);
  }
  function retry() {
    setHasFailed(false);
    setAttempt(attempt + 1);
  }

  return (
    <View style={[styles.frame, style]}>
      {hasFailed ? (
        <View style={styles.failure}>
          <LiveText
            text="A network error occurred or the video is no longer available. Tap to retry."
            style={styles.reason}
          />
          <View style={styles.reload}>
            <Icon name="reload" size={36} color={COLORS.ALWAYS_WHITE} />
          </View>
          {/* The button lies over the text, not around it: a screen reader does not say a text that appears in a button. */}
          <Pressable
            role="button"
            aria-label="Load the video again"
            onPress={retry}
            style={StyleSheet.absoluteFill}
          />
        </View>
      ) : (
        <Video
          key={`${attempt} ${url}`}
          url={url}
          isPaused={isPaused}
          onError={fail}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { height: 200, backgroundColor: COLORS.ALWAYS_BLACK },
  failure: { ...Layout.columnJustifyCenter, flex: 1, padding: 2 * PADDING_INCREMENT },
  reason: { fontSize: 14, textAlign: 'center', color: COLORS.ALWAYS_WHITE },
  reload: {
    marginTop: PADDING_INCREMENT,
    padding: PADDING_INCREMENT / 2,
    borderRadius: 8,
    backgroundColor: 'rgba(80, 80, 80, 0.6)',
  },
});
