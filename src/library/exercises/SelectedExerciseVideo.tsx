/*
 * Draws a small square tile with an exercise's title over its faded video picture, and a button in
 * the corner that takes it out. The tile changes nothing itself: the button calls back to the
 * form, which owns the list of ids.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';
import type { ExerciseItem } from '@/library/api';
import { getYouTubePreview } from '@/library/video/videoLinks';

type SelectedExerciseVideoProps = { exercise: ExerciseItem; remove: () => void };

/** An exercise whose video belongs to a circuit. */
export function SelectedExerciseVideo({ exercise, remove }: SelectedExerciseVideoProps) {
  // Where the link yields no preview, the picture is left out and the title stands on the plain
  // gray of the tile.
  const picture = getYouTubePreview(exercise.videoUrl);
  return (
    <View style={styles.tile}>
      {picture && <RemoteImage url={picture} style={styles.picture} />}
      <Paragraph numberOfLines={4} maxFontSizeMultiplier={1.3} style={styles.title}>
        {exercise.title.trim()}
      </Paragraph>
      <IconButton
        iconKey="close"
        aria-label={`Remove ${exercise.title.trim()}`}
        onPress={remove}
        overrideButtonStyle={styles.remove}
        overrideIconStyle={styles.removeIcon}
      />
    </View>
  );
}

/**
 * The picture fills the tile absolutely and is drawn before the title, so it lies behind it and
 * takes no room. The button is absolute too, which keeps the title centered as if it weren't
 * there; the zero margins and border replace the look that the shared button brings along.
 */
const styles = StyleSheet.create({
  tile: {
    ...Layout.columnJustifyCenter,
    width: 80,
    height: 80,
    padding: PADDING_INCREMENT,
    borderRadius: PADDING_INCREMENT,
    backgroundColor: COLORS.LIGHT_GRAY,
  },
  picture: {
    ...StyleSheet.absoluteFill,
    borderRadius: PADDING_INCREMENT,
    // Pale, so that the title on it can be read.
    opacity: currentTheme === 'dark' ? 0.5 : 0.2,
  },
  title: { fontSize: 12, lineHeight: 15, fontWeight: 'bold', textAlign: 'center' },
  remove: {
    position: 'absolute',
    top: 3,
    right: 3,
    width: 20,
    height: 20,
    margin: 0,
    borderWidth: 0,
    backgroundColor: COLORS.BLUE,
  },
  removeIcon: { fontSize: 12, color: COLORS.WHITE, marginLeft: 0, marginTop: 0 },
});
