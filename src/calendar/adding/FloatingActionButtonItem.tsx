/*
 * Draws one entry of a floating menu as a pressable row, with its text in a white box and its icon
 * in a white circle beside it. The function that closes the menu comes from `CloseMenuContext` and
 * not from a prop, so callers pass only what the entry itself does.
 */
import { use } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import type { IconName } from '@/common/kit/pictures/Icon';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { CloseMenuContext } from './FloatingActionButton';

type FloatingActionButtonItemProps = {
  text: string;
  onPress: () => void;
  /** An icon of the icon font, or a picture. */
  icon: IconName | React.ReactElement;
};

export function FloatingActionButtonItem({ text, onPress, icon }: FloatingActionButtonItemProps) {
  const closeMenu = use(CloseMenuContext);
  function choose() {
    // The menu is told to close before the entry acts, so whatever `onPress` opens or navigates to
    // begins after that request.
    closeMenu();
    onPress();
  }
  return (
    <Pressable
      role="button"
      onPress={choose}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.box}>
        <Paragraph maxFontSizeMultiplier={2} style={styles.text}>
          {text}
        </Paragraph>
      </View>
      <View style={styles.circle}>
        {typeof icon === 'string' ? <Icon name={icon} size={24} color={COLORS.BLACK} /> : icon}
      </View>
    </Pressable>
  );
}

/**
 * The radius of `circle` is half its side, 22.5 for 45, so the two change together. On Android the
 * shadow comes from `elevation`, on iOS from the shadow offset, radius and opacity.
 */
const styles = StyleSheet.create({
  row: {
    ...Layout.rowRowJustifiedRight,
    alignSelf: 'flex-end',
    minHeight: 60,
    paddingRight: 3 * PADDING_INCREMENT,
  },
  pressed: { opacity: 0.6 },
  box: {
    flexShrink: 1,
    borderRadius: 6,
    paddingVertical: PADDING_INCREMENT / 2,
    paddingHorizontal: PADDING_INCREMENT,
    backgroundColor: COLORS.WHITE,
  },
  text: { fontSize: 14, fontWeight: 'bold' },
  circle: {
    ...Layout.columnJustifyCenter,
    width: 45,
    height: 45,
    marginLeft: 1.5 * PADDING_INCREMENT,
    borderRadius: 22.5,
    backgroundColor: COLORS.WHITE,
    shadowColor: COLORS.SHADOW,
    shadowOffset: { width: 0, height: 0 },
    shadowRadius: 5,
    shadowOpacity: 0.6,
    elevation: 2,
  },
});
