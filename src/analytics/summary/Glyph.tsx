import { createContext, use } from 'react';
import Svg, { G } from 'react-native-svg';
import { readColumnSize } from '@/platform/windows/columnSize';

const NARROW = 360;

let isNarrow: boolean | undefined;

/** Drawings that stand side by side are smaller on narrow phones. */
export function calculateScale(size: number) {
  isNarrow ??= readColumnSize().width < NARROW;
  return isNarrow ? 0.75 * size : size;
}

/** Set for drawings in a shared picture, which is equally large from every phone. */
export const GlyphSize = createContext<number | undefined>(undefined);

/** A small drawing above a figure, on a paper of 48 by 48. The figure says what it means. */
export function Glyph({ color, children }: { color: string; children: React.ReactNode }) {
  const size = use(GlyphSize) ?? calculateScale(54);
  return (
    <Svg aria-hidden width={size} height={size} viewBox="-3 -3 54 54">
      <G fill="none" stroke={color} strokeWidth={4} strokeLinecap="round" strokeLinejoin="round">
        {children}
      </G>
    </Svg>
  );
}
