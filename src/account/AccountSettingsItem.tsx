/*
 * Renders one pressable row for a list of settings: an icon, a text and a chevron. The whole row
 * is the button, so a press anywhere on it runs `action`, and the chevron is mere decoration
 * without a handler of its own.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { SVGIconGenerator } from '@/common/kit/pictures/SVGIconGenerator';
import type { SVGIconName } from '@/common/kit/pictures/svgIcons';
import { Paragraph } from '@/common/kit/text/Paragraph';

type AccountSettingsItemProps = {
  text: string;
  primaryIcon: SVGIconName;
  action: () => void;
};

export function AccountSettingsItem({ text, primaryIcon, action }: AccountSettingsItemProps) {
  return (
    <Pressable role="button" onPress={action} style={styles.row}>
      <SVGIconGenerator iconName={primaryIcon} />
      <Paragraph style={styles.text} maxFontSizeMultiplier={2}>
        {text}
      </Paragraph>
      <Icon name="chevron-right" size={24} color={COLORS.BLACK} />
    </Pressable>
  );
}

/**
 * The text's `flex: 1` takes the width that the icons leave, which keeps the chevron at the right
 * edge.
 */
const styles = StyleSheet.create({
  row: { ...Layout.rowRowJustifiedLeft, padding: 2 * PADDING_INCREMENT, gap: PADDING_INCREMENT },
  text: { flex: 1, fontSize: 14, fontWeight: '600', color: COLORS.FOREGROUND },
});
