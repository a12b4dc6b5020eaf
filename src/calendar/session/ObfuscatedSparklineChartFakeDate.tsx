import { StyleSheet, View } from 'react-native';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { SparklineChart } from './SparklineChart';

type ObfuscatedSparklineChartFakeDateProps = {
  lineColor?: string;
  leftLabel: string;
  rightLabel: string;
  obfuscationLabel?: string;
};

/** What a curve will look like once there is enough to draw one. */
export function ObfuscatedSparklineChartFakeDate({
  obfuscationLabel = '',
  ...chart
}: ObfuscatedSparklineChartFakeDateProps) {
  return (
    <View>
      <View aria-hidden style={styles.faint}>
        <SparklineChart {...chart} data={FAKE_VALUES} scale={5} headroom={0} />
      </View>
      <Paragraph style={styles.label}>{obfuscationLabel}</Paragraph>
    </View>
  );
}

/**
 * The values stay between 0 and the scale of 5 given above, whose headroom is 0.
 */
const FAKE_VALUES = [4, 2.3, 1, 4.6, 2.5, 3.4, 0.4];

const styles = StyleSheet.create({
  faint: { opacity: 0.2 },
  label: { position: 'absolute', left: 10, top: 15, fontSize: 14, fontWeight: 'bold' },
});
