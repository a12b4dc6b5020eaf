import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { explain } from '@/core/feedback';
import { TouchArea } from '@/platform/touch/TouchArea';
import { standingStyles } from './standingStyles';

type FiguresMissingProps = { error: Parameters<typeof explain>[0]; retry: () => void };

/** In place of how one stands: why that did not come, and another try. */
export const FiguresMissing = ({ error, retry }: FiguresMissingProps) => (
  <View style={styles.missing}>
    <Paragraph style={standingStyles.text}>{explain(error)}</Paragraph>
    <TouchArea onPress={retry} style={styles.retry}>
      <Paragraph style={styles.retryText}>Try Again</Paragraph>
    </TouchArea>
  </View>
);

const styles = StyleSheet.create({
  missing: { flex: 1, alignItems: 'flex-start' },
  retry: { paddingVertical: 6 },
  retryText: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
});
