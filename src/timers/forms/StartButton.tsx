/*
 * A start glyph that can be pressed, labelled for screen readers; what a press does is up to the
 * form that passes `onPress`.
 */
import { Pressable, StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { StartGlyph } from '@/timers/display/Glyphs';

export const StartButton = ({ onPress }: { onPress: () => void }) => (
  <Pressable role="button" aria-label="Start" onPress={onPress} style={styles.button}>
    <StartGlyph size={100} />
  </Pressable>
);

const styles = StyleSheet.create({ button: { marginTop: 3 * PADDING_INCREMENT } });
