/*
 * Lays its children on a rounded card, centred on a layer that dims what is behind it. It takes no
 * taps and can't close itself: the window around it has to see to that.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';

type CenteredCardProps = {
  /** For another size. */
  style?: StyleProp<ViewStyle>;
  children: React.ReactNode;
};

/** A card in the middle of the dimmed screen. */
export const CenteredCard = ({ style, children }: CenteredCardProps) => (
  <View style={styles.backdrop}>
    <View style={[styles.card, style]}>{children}</View>
  </View>
);

/**
 * The card takes 90% of the width up to 560: 360 on a screen 400 wide, 560 on one 1000 wide. The
 * caller's `style` can replace these limits.
 */
const styles = StyleSheet.create({
  backdrop: { ...Layout.columnJustifyCenter, flex: 1, backgroundColor: COLORS.TRANSPARENT_BACKGROUND },
  card: {
    width: '90%',
    maxWidth: 560,
    maxHeight: '90%',
    padding: 2 * PADDING_INCREMENT,
    borderRadius: PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
    shadowColor: COLORS.ALWAYS_BLACK,
    shadowOffset: { width: 0, height: 0 },
    shadowOpacity: 0.2,
    shadowRadius: 20,
    elevation: 3,
  },
});
