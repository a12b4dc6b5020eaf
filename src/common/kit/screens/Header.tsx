/*
 * Stacks optional children, a title and an optional description, centred inside a safe area.
 * Colours and styles from the caller are laid over the defaults here.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { H1 } from '@/common/kit/text/H1';
import { Paragraph } from '@/common/kit/text/Paragraph';

type HeaderProps = {
  /** Stands above the title. */
  children?: React.ReactNode;
  title: string;
  /**
   * Without it no paragraph is drawn, and the title's bottom margin ends the header.
   */
  description?: string;
  /**
   * Colours the title and the description alike.
   */
  textColor?: string;
  /**
   * These come last in their style arrays, so they win over the defaults and over `textColor`: a
   * `color` in `title` recolours the title and leaves the description as it was.
   */
  style?: { view?: StyleProp<ViewStyle>; title?: StyleProp<TextStyle>; description?: StyleProp<TextStyle> };
};

export function Header({
  children,
  title,
  description,
  textColor: color = COLORS.FOREGROUND,
  style,
}: HeaderProps) {
  return (
    <SafeAreaView style={[styles.view, style?.view]}>
      {children}
      <H1 style={[styles.title, { color }, style?.title]}>{title}</H1>
      {description && (
        <Paragraph style={[styles.description, { color }, style?.description]}>{description}</Paragraph>
      )}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  view: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 26,
    marginTop: 24,
    marginBottom: 8,
  },
  title: { textAlign: 'center', marginTop: 24, marginBottom: PADDING_INCREMENT },
  description: { fontSize: 14, textAlign: 'center', paddingHorizontal: 6 * PADDING_INCREMENT },
});
