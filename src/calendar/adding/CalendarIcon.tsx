/*
 * Draws a calendar icon in the given colour, as wide as it is high to match its square view box.
 */
import Svg, { Path } from 'react-native-svg';

export function CalendarIcon({ fillColor, height }: { fillColor: string; height: number }) {
  return (
    <Svg aria-hidden width={height} height={height} viewBox="0 0 24 24" fill={fillColor}>
      <Path d="M7 2h2v2h6V2h2v2h2a2 2 0 0 1 2 2v13a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2h2V2ZM5 9.5V19h14V9.5H5Zm7.5 3.500h5v5h-5v-5Z" />
    </Svg>
  );
}
