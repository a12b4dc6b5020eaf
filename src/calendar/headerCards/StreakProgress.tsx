/*
 * Draws the current streak as a bar whose full width stands for the longest one, with both lengths
 * in weeks below it. If no session has been logged in the current week, a hint to do so follows.
 * The helpers below give the spoken label and the visible numbers the same wording.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import type { StreakSummary } from '@/calendar/api';
import { Flame } from '@/common/kit/art/Flame';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { H4 } from '@/common/kit/text/H4';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** The present run of weeks against the best one. */
export function StreakProgress({ streak }: { streak: StreakSummary }) {
  const { currentStreakLengthWeeks, longestStreakLengthWeeks, currentToLongestStreakRatio } = streak;
  // GRADIENT is declared further down, which works because this line runs at render time, after
  // the whole module has been evaluated.
  const [from, to] = GRADIENT[currentTheme];
  // The inner view is read out as one image with a single label, so the headings in it give up
  // their role and the drawing is hidden. The filled part is the ratio capped at 1: 3 of 6 weeks
  // give 0.5 and thus 50%, and a ratio above 1 still ends at the track's edge. The gradient spans
  // the filled part, not the track, so its second colour is reached at any length.
  return (
    <View style={styles.column}>
      <View
        accessible
        role="img"
        aria-label={`Current streak ${weeks(currentStreakLengthWeeks)}, best ${weeks(longestStreakLengthWeeks)}`}
        style={styles.column}
      >
        <View style={Layout.rowRowSpaceBetween}>
          <H4 role="none">Current Streak</H4>
          <H4 role="none">Best</H4>
        </View>
        <View style={styles.track}>
          <Svg aria-hidden width={`${Math.min(1, currentToLongestStreakRatio) * 100}%`} height={BAR_HEIGHT}>
            <Defs>
              <LinearGradient id="streak" x1="0" y1="0" x2="1" y2="0">
                <Stop offset="0" stopColor={from} />
                <Stop offset="1" stopColor={to} />
              </LinearGradient>
            </Defs>
            <Rect width="100%" height={BAR_HEIGHT} rx={BAR_HEIGHT / 2} fill="url(#streak)" />
          </Svg>
        </View>
        <View style={Layout.rowRowSpaceBetween}>
          <Weeks count={currentStreakLengthWeeks} />
          <Weeks count={longestStreakLengthWeeks} />
        </View>
      </View>
      {!streak.hasLoggedSessionInCurrentWeek && (
        <View style={styles.hint}>
          <Flame size={20} />
          <Paragraph allowFontScaling={false} style={styles.hintText}>
            Log this week to continue your streak!
          </Paragraph>
        </View>
      )}
    </View>
  );
}

/**
 * Gives "1 week" for 1 and "3 weeks" for 3.
 */
const weeks = (count: number) => `${count} ${count > 1 ? 'weeks' : 'week'}`;

const Weeks = ({ count }: { count: number }) => (
  <Paragraph allowFontScaling={false} style={styles.weeks}>
    {weeks(count)}
  </Paragraph>
);

/**
 * Shared by track, drawing and fill, so they stay equally high; half of it, 6.5, makes the ends
 * round.
 */
const BAR_HEIGHT = 13;

/**
 * Start and end colour for each theme. The keys have to match the values of currentTheme, or the
 * destructuring above fails.
 */
const GRADIENT = {
  light: [COLORS.B100, COLORS.ALWAYS_BLUE],
  dark: [COLORS.B500, COLORS.B100],
};

/**
 * The track clips its content, which keeps the fill inside the rounded ends even when it is very
 * short.
 */
const styles = StyleSheet.create({
  column: { gap: PADDING_INCREMENT / 2 },
  track: {
    height: BAR_HEIGHT,
    borderRadius: BAR_HEIGHT / 2,
    overflow: 'hidden',
    backgroundColor: COLORS.LIGHT_GRAY,
  },
  weeks: { fontSize: 14, fontWeight: 'bold' },
  hint: { ...Layout.rowRowJustifiedLeft, gap: PADDING_INCREMENT / 2 },
  hintText: { flexShrink: 1, fontFamily: FontStyles.italicFont, fontSize: 12 },
});
