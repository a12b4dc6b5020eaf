/*
 * Draws one row with a picture, a title and, if asked for, a video mark, a number and an info
 * button. The same row serves lists to browse and lists to choose from; `selectedOrder` makes the
 * difference, and it changes the role announced to screen readers along with the look.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { TouchArea } from '@/platform/touch/TouchArea';
import { MOST_TEXT_SCALE, useItemHeight } from './rowListProps';

type ListItemProps = {
  title: string;
  image: string | null;
  onPress: () => void;
  /** Without it the row has no info button. */
  infoOnPress?: () => void;
  /** In a list to choose from: the place among the chosen ones, or null. */
  selectedOrder?: number | null;
  hasVideo?: boolean;
};

/** The row of an exercise or a circuit. */
export function ListItem({ title, image, onPress, infoOnPress, selectedOrder, hasVideo }: ListItemProps) {
  const name = title.trim();
  // Undefined and null differ here. Undefined makes a plain button without a badge, null an
  // unchecked box with an empty badge, and 2 a checked box that shows 2 and is read as "Lunge,
  // number 2".
  const isChoice = selectedOrder !== undefined;
  // The height doesn't depend on the title, which is therefore held to three lines and a largest
  // text scale.
  const height = useItemHeight();
  // The info button stands beside the pressable part, not inside it, so that a tap on it doesn't
  // choose the item as well.
  return (
    <View style={[styles.row, { height }]}>
      <Pressable
        role={isChoice ? 'checkbox' : 'button'}
        aria-checked={isChoice ? selectedOrder !== null : undefined}
        aria-label={selectedOrder ? `${name}, number ${selectedOrder}` : name}
        onPress={onPress}
        style={({ pressed }) => [styles.item, pressed && styles.pressed]}
      >
        <RemoteImage url={image} style={styles.logo} />
        <Paragraph numberOfLines={3} maxFontSizeMultiplier={MOST_TEXT_SCALE} style={styles.title}>
          {name}
        </Paragraph>
        {hasVideo && <Icon name="play-circle" size={20} color={COLORS.DARK_GRAY} />}
        {isChoice && (
          <View style={[styles.badge, selectedOrder !== null && styles.selected]}>
            <Paragraph allowFontScaling={false} style={styles.order}>
              {selectedOrder}
            </Paragraph>
          </View>
        )}
      </Pressable>
      {infoOnPress && (
        <TouchArea aria-label={`About ${name}`} onPress={infoOnPress} style={styles.info}>
          <Icon name="information-variant" size={20} color={COLORS.BLUE} />
        </TouchArea>
      )}
    </View>
  );
}

/**
 * The radius is half the side, which makes it round. The size is fixed, so the number in the badge
 * doesn't grow with the system's text size.
 */
const circle = { ...Layout.columnJustifyCenter, width: 24, height: 24, borderRadius: 12, borderWidth: 1 };

const styles = StyleSheet.create({
  row: {
    ...Layout.rowRowJustifiedLeft,
    paddingRight: 2 * PADDING_INCREMENT,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLORS.GRAY,
    backgroundColor: COLORS.WHITE,
  },
  item: { ...Layout.rowRowJustifiedLeft, flex: 1, alignSelf: 'stretch', gap: 2 * PADDING_INCREMENT },
  pressed: { opacity: 0.6 },
  logo: { width: 32, height: 32, marginLeft: 2 * PADDING_INCREMENT, borderRadius: 4 },
  title: { flex: 1, fontSize: 14, lineHeight: 19, fontWeight: 'bold', color: COLORS.FOREGROUND },
  badge: { ...circle, borderColor: COLORS.GRAY },
  selected: { borderColor: COLORS.BLUE, backgroundColor: COLORS.BLUE },
  order: { fontSize: 12, fontWeight: 'bold', color: COLORS.WHITE },
  info: { ...circle, marginLeft: 2 * PADDING_INCREMENT, borderColor: COLORS.BLUE },
});
