/*
 * Fills a screen with a spinner and a line of text under it. They are not centred vertically: a
 * fixed top margin of 160 places them below the status bar inset.
 */
import { ActivityIndicator, type ActivityIndicatorProps, StyleSheet } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { H1Styles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { FullScreenView } from './FullScreenView';

export function Loading({
  text = '',
  size = 'small',
}: {
  text?: string;
  size?: ActivityIndicatorProps['size'];
}) {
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
 * Exported, so a change here also reaches whoever borrows these styles. `fontSize` must follow the
 * spread to replace the heading's size.
 */
export const LoadingStyles = StyleSheet.create({
  loadingText: { ...H1Styles.text, fontSize: 16, textAlign: 'center', color: COLORS.BLACK },
  activityIndicator: { padding: 16, marginTop: 160 },
});
