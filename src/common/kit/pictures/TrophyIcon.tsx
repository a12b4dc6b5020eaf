/*
 * Draws a trophy as one path, scaled into a square of side `height` and hidden from screen
 * readers. The even-odd rule leaves the handles open.
 */
import Svg, { Path } from 'react-native-svg';

export function TrophyIcon({ fillColor, height }: { fillColor: string; height: number }) {
  return (
    <Svg width={height} height={height} viewBox="0 0 88 88" aria-hidden>
      <Path
        fill={fillColor}
        fillRule="evenodd"
        d="M22 6h44v7h16v11c0 13-8 21-19 22-3 6-8 10-14 12v12h11c3 0 5 2 5 5v7H23v-7c0-3 2-5 5-5h11V58c-6-2-11-6-14-12C14 45 6 37 6 24V13h16V6Zm0 15h-8v3c0 7 3 12 9 14-1-3-1-6-1-9v-8Zm44 0v8c0 3 0 6-1 9 6-2 9-7 9-14v-3h-8Z"
      />
    </Svg>
  );
}
