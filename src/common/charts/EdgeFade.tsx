/*
 * Lays a gradient over one side of a chart: solid `color` at the outer edge, fully clear at the
 * inner one. The layer takes no touches, so the chart beneath still gets them.
 */
import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';

type EdgeFadeProps = { side: 'left' | 'right'; width: number; height: number; color?: string };

/** Fades out what lies under it towards the edge of a chart. */
export function EdgeFade({ side, width, height, color = COLORS.WHITE }: EdgeFadeProps) {
  // `url(#…)` finds a gradient by its id, so two fades must not share one. Characters of `useId`
  // that could break that reference are dropped.
  const id = `fade${useId().replace(/\W/g, '')}`;
  return (
    <View style={[styles.fade, { [side]: 0 }]}>
      <Svg aria-hidden width={width} height={height}>
        <Defs>
          <LinearGradient id={id} x1={side === 'left' ? 0 : 1} y1={0} x2={side === 'left' ? 1 : 0} y2={0}>
            <Stop offset={0} stopColor={color} />
            <Stop offset={1} stopColor={color} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect width={width} height={height} fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({ fade: { position: 'absolute', top: 0, pointerEvents: 'none' } });
