/*
 * Draws a labelled radio button whose whole row can be pressed. It keeps no state: the parent
 * passes `isSelected` and changes it in `onPress`, so it is also the parent that lets only one
 * button of a group be selected.
 */
import type { ComponentRef, Ref } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';

type RadioButtonProps = {
  /**
   * Reaches the outer pressable row, not the ring inside it.
   */
  ref?: Ref<ComponentRef<typeof View>>;
  text: string;
  isSelected: boolean;
  onPress: () => void;
};

/** One of a few choices in a form. Put them into a view with the role "radiogroup". */
export const RadioButton = ({ ref, text, isSelected, onPress }: RadioButtonProps) => (
  <Pressable
    ref={ref}
    role="radio"
    aria-label={text}
    aria-checked={isSelected}
    onPress={onPress}
    style={styles.row}
  >
    <View testID={text} style={[styles.ring, isSelected && { borderColor: COLORS.BLUE }]}>
      {isSelected && <View style={styles.dot} />}
    </View>
    <Paragraph style={styles.text}>{text}</Paragraph>
  </Pressable>
);

/**
 * Ring and dot both derive from this. At 20 the ring has 16 inside its 2-wide borders, and the dot
 * of 0.55 * 20 = 11 leaves 2.5 free on each side.
 */
const SIZE = 20;

const styles = StyleSheet.create({
  row: { ...Layout.rowRowJustifiedLeft, minHeight: 44, gap: 1.5 * PADDING_INCREMENT },
  ring: {
    ...Layout.columnJustifyCenter,
    width: SIZE,
    height: SIZE,
    borderWidth: 2,
    borderRadius: SIZE / 2,
    borderColor: COLORS.DARK_GRAY,
  },
  dot: {
    width: 0.55 * SIZE,
    height: 0.55 * SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: COLORS.BLUE,
  },
  text: { flex: 1, fontSize: 14 },
});
