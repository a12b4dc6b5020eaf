import { createContext, use } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { Text, type TextProps } from '@/platform/text/Text';

/** Every page of a story is laid out on a paper of this size, and shown larger or smaller as a whole. */
export const PAPER = { width: 405, height: 720 };

/** The points in one unit of the paper. */
export const PaperScale = createContext(1);

const NO_LENGTHS = new Set([
  'flex',
  'flexGrow',
  'flexShrink',
  'opacity',
  'zIndex',
  'fontWeight',
  'aspectRatio',
]);

function toPoints<Style extends ViewStyle | TextStyle>(style: StyleProp<Style>, scale: number): Style {
  const entries = Object.entries(StyleSheet.flatten(style) ?? {}).map(([name, value]) => [
    name,
    typeof value === 'number' && !NO_LENGTHS.has(name) ? value * scale : value,
  ]);
  return Object.fromEntries(entries);
}

/** A view whose lengths are those of the paper. */
export const Box = ({ style, ...props }: ViewProps) => (
  <View {...props} style={toPoints(style, use(PaperScale))} />
);

/** Text that belongs to a picture: it has the same lines for everybody, whatever their text size. */
export const Words = ({ style, ...props }: TextProps) => (
  <Text
    {...props}
    allowFontScaling={false}
    style={[styles.words, toPoints<TextStyle>(style, use(PaperScale))]}
  />
);

/** About how wide a letter is, by its height: the fonts of the stories differ little. */
const LETTER_WIDTH = 0.64;

/**
 * The size at which a text has room, at most the given one. Of several lines not all the width counts: they end at words.
 */
export function fitSize(text: string, size: number, { width, lines = 1 }: { width: number; lines?: number }) {
  const room = lines === 1 ? width : 0.8 * lines * width;
  const longestWord = Math.max(...text.split(' ').map((word) => word.length));
  const letters = Math.max(text.length / room, longestWord / width);
  return Math.min(size, Math.floor(1 / (letters * LETTER_WIDTH)));
}

/** The same for a text that may take several lines, which stay close together. */
export function fitLines(text: string, size: number, room: { width: number; lines: number }) {
  const fontSize = fitSize(text, size, room);
  return { fontSize, lineHeight: Math.round(1.3 * fontSize) };
}

const styles = StyleSheet.create({ words: { includeFontPadding: false } });
