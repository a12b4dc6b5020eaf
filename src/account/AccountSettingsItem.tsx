import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/common/Icon';
import { Layout, PADDING_INCREMENT } from '@/common/layout';
import { Paragraph } from '@/common/Paragraph';
import { SVGIconGenerator } from '@/common/SVGIconGenerator';
import type { SVGIconName } from '@/common/svgIcons';
import { COLORS } from '@/common/theme';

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

const styles = StyleSheet.create({
  row: { ...Layout.rowRowJustifiedLeft, padding: 2 * PADDING_INCREMENT, gap: PADDING_INCREMENT },
  text: { flex: 1, fontSize: 14, fontWeight: '600', color: COLORS.FOREGROUND },
});
