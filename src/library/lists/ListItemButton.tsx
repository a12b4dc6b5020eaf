/*
 * Draws a tinted, rounded button with a plus sign in a ring and a caption beside it. It holds no
 * state: a press goes straight to the caller's `onPress`, and the dimmed look comes from the
 * `pressed` flag that `Pressable` hands to its style function.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';

type ListItemButtonProps = { text: string; onPress: () => void };

/** At the head of a list: makes something new for it. */
export function ListItemButton({ text, onPress }: ListItemButtonProps) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.box, pressed && styles.pressed]}
    >
      <View style={styles.circle}>
        <Icon name="plus" size={18} color={COLORS.BLUE} />
      </View>
      <Paragraph style={styles.text}>{text}</Paragraph>
    </Pressable>
  );
}

/**
 * The ring is a circle because its radius of 20 is half its side of 40; change them together.
 * `flexShrink` lets a long caption wrap inside the row.
 */
const styles = StyleSheet.create({
  box: {
    ...Layout.rowRowJustifiedLeft,
    margin: PADDING_INCREMENT,
    paddingRight: PADDING_INCREMENT,
    borderRadius: PADDING_INCREMENT,
    backgroundColor: COLORS.BLUE_70_PERCENT,
  },
  pressed: { opacity: 0.6 },
  circle: {
    ...Layout.columnJustifyCenter,
    width: 40,
    height: 40,
    margin: 2 * PADDING_INCREMENT,
    borderRadius: 20,
    borderWidth: 2,
    borderColor: COLORS.BLUE,
  },
  text: { flexShrink: 1, fontSize: 14, fontWeight: 'bold' },
});
