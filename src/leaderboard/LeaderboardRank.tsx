/*
 * Draws a rank in a box of fixed size, with a picture behind the number for a medal or for one's
 * own place. The medal goes first: one's own second place gets the medal and no stroke. The number
 * comes after the picture in the tree and is therefore painted over it.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { Marker } from '@/common/kit/art/Marker';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { formatNumberToLocaleText } from '@/common/text';

const METALS: Record<number, string> = { 1: '#FFD34D', 2: '#CFD6DC', 3: '#E0A06A' };

/** A medal for the first three, otherwise the number; one's own stands on a marker's stroke. */
export function LeaderboardRank({ rank, isOwn = false }: { rank: number; isOwn?: boolean }) {
  // Undefined for a rank without a medal, such as 4, although the record's type promises a string.
  const metal = METALS[rank];
  // The number ignores the system's font size, because the box and the pictures do not grow with
  // it.
  return (
    <View style={styles.box}>
      {metal ? (
        <Svg aria-hidden width={30} height={34} viewBox="0 0 30 34" style={[styles.behind]}>
          <Path d="M8 2L15 13L22 2" fill="none" stroke={COLORS.BLUE} strokeWidth={4} />
          <Circle cx={15} cy={21} r={11} fill={metal} stroke={COLORS.BLACK} strokeWidth={1.5} />
        </Svg>
      ) : (
        isOwn && (
          <Svg aria-hidden width={42} height={28} viewBox="0 0 42 28" style={[styles.behind]}>
            <Marker shape="rising" width={42} height={28} />
          </Svg>
        )
      )}
      <Paragraph
        allowFontScaling={false}
        numberOfLines={1}
        style={[styles.rank, metal ? styles.onMedal : isOwn && styles.own]}
      >
        {formatNumberToLocaleText(rank)}
      </Paragraph>
    </View>
  );
}

/**
 * The picture is positioned absolutely, so it takes no room and the number is centred as if alone.
 * On a medal the number moves down by 4, since the disc's centre is at 21 and the middle of the 34
 * high box at 17.
 */
const styles = StyleSheet.create({
  box: {
    width: 42,
    height: 34,
    marginRight: PADDING_INCREMENT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  behind: { position: 'absolute' },
  rank: { fontSize: 14, color: COLORS.FOREGROUND },
  onMedal: { top: 4, fontSize: 12, fontFamily: FontStyles.boldFont, color: COLORS.ALWAYS_BLACK },
  own: { fontFamily: FontStyles.boldFont },
});
