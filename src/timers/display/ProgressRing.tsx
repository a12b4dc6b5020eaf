import { StyleSheet, View } from 'react-native';
import Svg, { Circle, G } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';

type ProgressRingProps = {
  diameter: number;
  strokeWidth: number;
  /** How much of it is left, from 0 to 1. */
  share?: number;
  color: string;
  /** Between the dashes of the track; without it the track is whole. */
  dashGap?: number;
  children?: React.ReactNode;
};

/** A ring that empties from its top, around what it stands for. */
export function ProgressRing({
  diameter,
  strokeWidth,
  share = 1,
  color,
  dashGap,
  children,
}: ProgressRingProps) {
  const radius = (diameter - strokeWidth) / 2;
  const length = 2 * Math.PI * radius;
  const circle = { cx: diameter / 2, cy: diameter / 2, r: radius, fill: 'none', strokeWidth };
  return (
    <View style={[styles.ring, { width: diameter, height: diameter }]}>
      <Svg aria-hidden width={diameter} height={diameter} style={[styles.drawing]}>
        <G transform={`rotate(-90 ${diameter / 2} ${diameter / 2})`}>
          <Circle
            {...circle}
            stroke={COLORS.LIGHT_GRAY}
            strokeDasharray={dashGap ? [1, dashGap] : undefined}
          />
          {share > 0 && (
            <Circle
              {...circle}
              stroke={color}
              strokeLinecap="round"
              strokeDasharray={share < 1 ? [share * length, length] : undefined}
            />
          )}
        </G>
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { alignItems: 'center', justifyContent: 'center' },
  drawing: { position: 'absolute' },
});
