/*
 * Draws the rows of the settings menu: a full row with icon, text and optional second line, and a
 * lower, indented one for the entries that unfold beneath it. Both are stateless: the parent
 * passes the press handler and, for a row that unfolds, whether it is open.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { SVGIconGenerator } from '@/common/kit/pictures/SVGIconGenerator';
import type { SVGIconName } from '@/common/kit/pictures/svgIcons';
import { Paragraph } from '@/common/kit/text/Paragraph';

type AccountSettingsItemProps = {
  /**
   * Serves as the visible label and as the name that screen readers announce.
   */
  text: string;
  /**
   * Appears below the label, cut off after two lines; without it no second line is rendered.
   */
  subText?: string;
  primaryIcon: SVGIconName;
  action?: () => void;
  /**
   * Blocks the press and greys the icon, the label and the link sign; the chevron stays black.
   */
  disabled?: boolean;
  /** A press leads out of the app. */
  isLink?: boolean;
  /** Only for an item that unfolds rows of its own: whether they are shown. */
  isOpen?: boolean;
};

/**
 * isOpen has no default on purpose: undefined leaves aria-expanded unset, so an ordinary row isn't
 * announced as something that unfolds, while false marks it as folded. The chevron points right in
 * both cases.
 */
export function AccountSettingsItem({
  text,
  subText,
  primaryIcon,
  action,
  disabled = false,
  isLink = false,
  isOpen,
}: AccountSettingsItemProps) {
  return (
    <Pressable
      role={isLink ? 'link' : 'button'}
      aria-label={text}
      aria-disabled={disabled}
      aria-expanded={isOpen}
      disabled={disabled}
      onPress={action}
      style={styles.row}
    >
      <SVGIconGenerator iconName={primaryIcon} fillColor={disabled ? COLORS.GRAY : COLORS.BLACK} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Paragraph maxFontSizeMultiplier={2} style={[styles.text, disabled && { color: COLORS.GRAY }]}>
            {text}
          </Paragraph>
          {isLink && <Icon name="open-in-new" size={16} color={disabled ? COLORS.GRAY : COLORS.BLACK} />}
        </View>
        {subText && (
          <Paragraph numberOfLines={2} style={styles.subText}>
            {subText}
          </Paragraph>
        )}
      </View>
      <Icon name={isOpen ? 'chevron-down' : 'chevron-right'} size={24} color={COLORS.BLACK} />
    </Pressable>
  );
}

/** A row below "Admin". */
export const AdminMenuOption = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Pressable role="button" aria-label={title} onPress={onPress} style={[styles.row, styles.inner]}>
    <Paragraph maxFontSizeMultiplier={2} style={[styles.text, styles.texts]}>
      {title}
    </Paragraph>
    <Icon name="chevron-right" size={24} color={COLORS.BLACK} />
  </Pressable>
);

/**
 * An admin row applies inner after row, so its minimum height of 44 replaces 56, and paddingLeft
 * overrides the general padding on that side only.
 */
const styles = StyleSheet.create({
  row: { ...Layout.rowRowJustifiedLeft, minHeight: 56, padding: PADDING_INCREMENT, gap: PADDING_INCREMENT },
  inner: { minHeight: 44, paddingLeft: 8 * PADDING_INCREMENT },
  texts: { flex: 1 },
  line: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT },
  text: { flexShrink: 1, fontSize: 14, fontWeight: '600', color: COLORS.FOREGROUND },
  subText: { fontSize: 10, color: QUIET_TEXT_COLOR },
});
