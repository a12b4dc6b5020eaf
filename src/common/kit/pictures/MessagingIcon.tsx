import Svg, { Path, Rect } from 'react-native-svg';

/** The speech bubble of the chat tab and of the message buttons. */
export function MessagingIcon({ fillColor, height }: { fillColor: string; height: number }) {
  return (
    <Svg width={height} height={height} viewBox="0 0 24 24" fill={fillColor}>
      <Path d="M1 1H23V23.4L17.6 18H1Z" fill="none" stroke={fillColor} strokeLinejoin="round" />
      <Rect x={4.5} y={4} width={15} height={2} rx={1} />
      <Rect x={4.5} y={8.5} width={15} height={2} rx={1} />
      <Rect x={4.5} y={13} width={11} height={2} rx={1} />
    </Svg>
  );
}
