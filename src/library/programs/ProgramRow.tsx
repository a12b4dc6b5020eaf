/*
 * Shows a program in one row with a button that puts it on a calendar. The button opens the date
 * picker that `useAddToCalendarPicker` controls; the hook gets the program's title, calendar and
 * length, and returns the props for the picker drawn at the end of the row.
 */
import { StyleSheet, View } from 'react-native';
import { AddToCalendarButton } from '@/calendar/adding/AddToCalendarButton';
import { useAddToCalendarPicker } from '@/calendar/adding/useAddToCalendarPicker';
import { DatePickerModal } from '@/common/kit/fields/DatePickerModal';
import { Layout, PADDING_INCREMENT, TEAM_LOGO_RADIUS_MEDIUM } from '@/common/kit/look/layout';
import { RemoteImage } from '@/common/kit/pictures/RemoteImage';
import { Paragraph } from '@/common/kit/text/Paragraph';

/** What a program needs to be put on a calendar. */
export type ProgramEntry = {
  /** The program's own calendar. */
  teamId: number;
  title: string;
  logo?: string | null;
  /**
   * May be missing or 0; the row then names no length.
   */
  lengthWeeks?: number;
  teamDifficulty?: string | null;
};

export function ProgramRow({ program }: { program: ProgramEntry }) {
  const { teamId, title, logo, lengthWeeks, teamDifficulty } = program;
  const { openAddToCalendarPicker, datePicker } = useAddToCalendarPicker(
    title,
    { kind: 'program', calendarId: teamId },
    lengthWeeks,
  );
  // Gives "1 week" for 1, "6 weeks" for 6, and an empty string for 0 or undefined.
  // `filter(Boolean)` below drops empty parts, so no stray comma appears: 6 with the difficulty
  // "Beginner" reads "6 weeks, Beginner", and without a difficulty just "6 weeks".
  const length = lengthWeeks ? `${lengthWeeks} week${lengthWeeks > 1 ? 's' : ''}` : '';
  return (
    <View style={styles.row}>
      <RemoteImage url={logo} style={styles.logo} />
      <View style={styles.text}>
        <Paragraph style={styles.title}>{title}</Paragraph>
        <Paragraph style={styles.details}>{[length, teamDifficulty].filter(Boolean).join(', ')}</Paragraph>
      </View>
      <AddToCalendarButton title={title} onPress={openAddToCalendarPicker} />
      <DatePickerModal {...datePicker} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { ...Layout.rowRowSpaceBetween, gap: 1.5 * PADDING_INCREMENT, padding: 2 * PADDING_INCREMENT },
  logo: { width: 40, height: 40, borderRadius: TEAM_LOGO_RADIUS_MEDIUM },
  text: { flex: 1 },
  title: { fontWeight: 'bold' },
  details: { fontSize: 14 },
});
