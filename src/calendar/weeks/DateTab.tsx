/*
 * Draws one date of the strip: the number, a line under it when selected, and marks for its
 * sessions. Everything comes in as props, and the three counts are added up to find how many marks
 * to draw.
 */
import { StyleSheet, View } from 'react-native';
import type { DayCounts } from '@/calendar/day/dayItems';
import { Layout } from '@/common/kit/look/layout';
import { COLORS, currentTheme } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { SessionDot } from './SessionDot';

/**
 * Places for marks under the number. A day with two sessions fills 0 and 1, and one without
 * sessions fills none.
 */
const SLOTS = [0, 1, 2];

/** Quiet, and still readable on the background colour. */
const QUIET_COLOR = currentTheme === 'dark' ? COLORS.GRAY : COLORS.GRAY_NO_8;

type DateTabProps = DayCounts & { day: number; selectedDay: boolean };

/** The day of the month over a dot for each session, up to three. */
export function DateTab({
  day,
  selectedDay,
  completedSessions,
  unpublishedSessions,
  uncompletedSessions,
}: DateTabProps) {
  // Up to three sessions get a dot each. Beyond that the last place holds a plus and the rest:
  // with five, two dots and "3", as total - 2 leaves out the two already drawn.
  const total = completedSessions + unpublishedSessions + uncompletedSessions;
  return (
    <View style={styles.tab}>
      <View style={[styles.underline, selectedDay && styles.selectedUnderline]}>
        <Paragraph allowFontScaling={false} style={[styles.day, selectedDay && styles.selectedDay]}>
          {day}
        </Paragraph>
      </View>
      <View style={styles.dots}>
        {SLOTS.filter((slot) => slot < total).map((slot) =>
          slot === 2 && total > 3 ? (
            <View key={slot} style={Layout.rowRowJustifiedLeft}>
              <Icon name="plus" size={8} color={QUIET_COLOR} />
              <Paragraph allowFontScaling={false} style={styles.more}>
                {total - 2}
              </Paragraph>
            </View>
          ) : (
            <SessionDot
              key={slot}
              completed={slot < completedSessions}
              published={slot >= unpublishedSessions}
            />
          ),
        )}
      </View>
    </View>
  );
}

/**
 * The line is there on unselected days, too, in the background colour, so selecting a day moves
 * nothing. The fixed height of the dots does the same for days without sessions, and the minimum
 * width keeps the line under "7" from being shorter than a narrow number would make it.
 */
const styles = StyleSheet.create({
  tab: { alignItems: 'center' },
  underline: { borderBottomWidth: 1.5, borderBottomColor: COLORS.BACKGROUND },
  selectedUnderline: { borderBottomColor: COLORS.FOREGROUND },
  day: {
    fontFamily: FontStyles.mediumFont,
    fontSize: 14,
    minWidth: 20,
    textAlign: 'center',
    color: QUIET_COLOR,
  },
  selectedDay: { color: COLORS.FOREGROUND },
  dots: { ...Layout.rowJustifiedCentered, height: 14 },
  more: { fontSize: 10, color: QUIET_COLOR },
});
