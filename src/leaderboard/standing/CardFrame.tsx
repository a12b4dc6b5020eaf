import { use } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Marker } from '@/common/kit/art/Marker';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { OnlineContext } from '@/common/OnlineContext';
import { TouchArea } from '@/platform/touch/TouchArea';
import { InertView } from '@/platform/windows/InertView';
import { FiguresMissing, type FiguresMissingProps } from './FiguresMissing';

type CardFrameProps = {
  label: string;
  /** How the figures are loaded. The card leads to the board as soon as they are there. */
  load: FiguresMissingProps & { isMissing: boolean };
  /** Opens the board; without it the card leads nowhere. */
  onPress?: () => void;
  children: React.ReactNode;
};

/** The row under a lift or circuit that tells how one stands, and leads to the board. Without a connection it is hidden. */
export function CardFrame({ label, load, onPress, children }: CardFrameProps) {
  const { isMissing, ...missing } = load;
  const { online } = use(OnlineContext);
  const content = (
    <>
      <Podium />
      <View style={styles.middle}>{isMissing ? <FiguresMissing {...missing} /> : children}</View>
    </>
  );
  return (
    // Out of sight, not gone: what is below stays under the finger, and a form that is open above keeps what was typed.
    <InertView isInert={!online} style={!online && styles.hidden}>
      {isMissing || !onPress ? (
        // Not a disabled button: for a screen reader all that it holds would be disabled, too.
        <View style={styles.card}>{content}</View>
      ) : (
        // The card may hold a button, so it can't be one itself: for screen readers and keys the arrow is the button.
        <Pressable accessible={false} tabIndex={-1} onPress={onPress} style={styles.card}>
          {content}
          <TouchArea aria-label={label} onPress={onPress}>
            <Icon name="chevron-right" size={30} color={COLORS.BLACK} />
          </TouchArea>
        </Pressable>
      )}
    </InertView>
  );
}

function Podium() {
  return (
    <Svg aria-hidden width={40} height={40} viewBox="0 0 40 40" style={[styles.podium]}>
      <Marker shape="rising" width={40} height={40} />
      <Path
        d="M3 36V24H14V36M14 36V14H26V36M26 36V28H37V36M2 36H38M20 4L21.5 7.5L25 8L22.4 10.3L23 14"
        fill="none"
        stroke={COLORS.BLACK}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    // With a goal of two lines, or the reason why nothing came: what is below stays under the finger when the answer comes.
    minHeight: 112,
    marginTop: 8,
    padding: 12,
    borderRadius: 6,
    backgroundColor: currentTheme === 'dark' ? COLORS.BLUE_70_PERCENT : COLORS.BACKGROUND_GRAY,
  },
  hidden: { opacity: 0 },
  middle: { flex: 1 },
  podium: { marginRight: 12 },
});
