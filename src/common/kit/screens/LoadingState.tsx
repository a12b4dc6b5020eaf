/*
 * Centres a turning plate over a line of text. The status role lets a screen reader announce the
 * text without moving the focus there.
 */
import { StyleSheet, View } from 'react-native';
import { TurningPlate } from '@/common/kit/art/TurningPlate';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { H3 } from '@/common/kit/text/H3';

/**
 * "Teams" gives "Loading Teams". The default also covers an undefined value passed on by a caller,
 * which would otherwise be spelled out in the text.
 */
export function LoadingState({ customText = '' }: { customText?: string }) {
  return (
    <View style={styles.container}>
      <TurningPlate />
      <H3 role="status" allowFontScaling maxFontSizeMultiplier={1.5} style={styles.text}>
        {`Loading ${customText}`}
      </H3>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { ...Layout.columnJustifyCenter, flex: 1, backgroundColor: COLORS.WHITE },
  text: { marginTop: 20, maxWidth: 200, textAlign: 'center', color: QUIET_TEXT_COLOR },
});
