import { Circle, Path } from 'react-native-svg';
import { COLORS } from '@/common/kit/look/theme';
import { Glyph } from './Glyph';

/** A disc that fills with the blocks that were begun; the next tenth shows as soon as it is begun. */
export function PieShape({ completed, total }: { completed: number; total: number }) {
  const share = total > 0 ? Math.min(1, Math.ceil((completed / total) * 10) / 10) : 0;
  const color = share > 0 ? COLORS.GREEN_CYAN : COLORS.LIGHT_GRAY;
  const angle = 2 * Math.PI * share;
  const end = `${24 + 17 * Math.sin(angle)} ${24 - 17 * Math.cos(angle)}`;
  return (
    <Glyph color={color}>
      <Circle cx={24} cy={24} r={22} />
      {share === 0 && <Path d="M17 17L31 31M31 17L17 31" />}
      {share > 0 && share < 1 && (
        <Path d={`M24 24V7A17 17 0 ${share > 0.5 ? 1 : 0} 1 ${end}Z`} fill={color} stroke="none" />
      )}
      {share === 1 && (
        <>
          <Circle cx={24} cy={24} r={20} fill={color} stroke="none" />
          <Path d="M15 25L21.5 31L33 18" stroke={COLORS.ALWAYS_BLACK} />
        </>
      )}
    </Glyph>
  );
}
