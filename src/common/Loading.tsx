/*
 * Shows a spinner near the top of a full-screen view, with a line of text below it.
 */
import { ActivityIndicator, type ActivityIndicatorProps, StyleSheet } from 'react-native';
import { FullScreenView } from './FullScreenView';
import { Paragraph } from './Paragraph';
import { COLORS } from './theme';
import { H1Styles } from './typography';

export function Loading({
  text = '',
  size = 'small',
}: {
  text?: string;
  size?: ActivityIndicatorProps['size'];
}) {
  // Without a text the paragraph is still rendered, just empty.
  return (
    <FullScreenView>
      <ActivityIndicator
        aria-label="Loading"
        color={COLORS.BLACK}
        size={size}
        style={LoadingStyles.activityIndicator}
      />
      <Paragraph style={LoadingStyles.loadingText}>{text}</Paragraph>
    </FullScreenView>
  );
}

/**
 * The size must follow the spread, or the size of the H1 style would win.
 */
export const LoadingStyles = StyleSheet.create({
  loadingText: { ...H1Styles.text, fontSize: 16, textAlign: 'center', color: COLORS.BLACK },
  activityIndicator: { padding: 16, marginTop: 160 },
});
