import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';

/** A row of dots between two parts of a panel, which cuts off what is too long for it. */
export function HorizontalLine({ color = COLORS.GRAY }: { color?: string }) {
  const { width } = useWindowDimensions();
  return (
    <View style={styles.row}>
      <Svg width={width} height={2} aria-hidden>
        <Line
          x1={1}
          y1={1}
          x2={width}
          y2={1}
          stroke={color}
          strokeWidth={2}
          strokeLinecap="round"
          strokeDasharray="1 12"
        />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ row: { height: 24, justifyContent: 'center', overflow: 'hidden' } });
