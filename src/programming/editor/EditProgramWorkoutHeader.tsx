/*
 * Shows the head of a session on a calendar: publish status, team logo and name, day, an editable
 * title and the menu. The header draws from the program workout it is given, but the title belongs
 * to the workout, which `SessionTitleField` finds through context. That field therefore works
 * wherever a workout context is provided, without the rest of the header.
 */
import { StyleSheet, View } from 'react-native';
import { PublishedStatus } from '@/calendar/planned/PublishedStatus';
import { ProgramWorkoutHeaderStyles } from '@/calendar/planned/programWorkoutHeaderStyles';
import { formatDay } from '@/common/dates';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles, QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { H2 } from '@/common/kit/text/H2';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch } from '@/core/hooks';
import { useWorkoutContext } from '@/planning/ProgramWorkoutContext';
import type { ProgramWorkoutRecord } from '@/planning/template';
import { setWorkoutProperties } from '@/planning/writing/writePlan';
import { TextInput } from '@/platform/text/TextInput';
import { useEditorText } from '@/programming/fields/useEditorText';
import { EditProgramWorkoutMenu } from './EditProgramWorkoutMenu';

/** Above a session of a calendar: whose it is, when, and whether its athletes see it. */
export function EditProgramWorkoutHeader({ programWorkout }: { programWorkout: ProgramWorkoutRecord }) {
  return (
    <View style={styles.header}>
      <PublishedStatus status={programWorkout.published} />
      <View style={styles.row}>
        <TeamLogo url={programWorkout.logo} style={ProgramWorkoutHeaderStyles.logo} />
        <View style={styles.column}>
          <H2>{programWorkout.teamTitle}</H2>
          <Paragraph style={styles.date}>{formatDay(programWorkout.date, 'planned')}</Paragraph>
          <SessionTitleField />
        </View>
        <EditProgramWorkoutMenu programWorkout={programWorkout} />
      </View>
    </View>
  );
}

/**
 * Connects the workout's title in the store to a text field. `useEditorText` supplies the field's
 * props and the focus flag, and hands back the typed text to be stored.
 */
export function SessionTitleField() {
  const dispatch = useAppDispatch();
  const workout = useWorkoutContext();
  // While no workout is found the field shows an empty text, and what is typed is not stored.
  const { hasFocus, fieldProps } = useEditorText(workout?.title ?? '', (typed) => {
    // Outer spaces are cut off only on the way to the store, so a title of nothing but spaces is
    // stored as an empty one.
    if (workout) dispatch(setWorkoutProperties(workout.id, { title: typed.trim() }));
  });
  // Focusing selects the whole title, so typing replaces it. The limit of 120 characters counts
  // the text as typed, before it is trimmed.
  return (
    <TextInput
      {...fieldProps}
      aria-label="Session title"
      placeholder="Session Title"
      placeholderTextColor={QUIET_TEXT_COLOR}
      autoCapitalize="words"
      selectTextOnFocus
      maxLength={120}
      maxFontSizeMultiplier={2}
      style={[styles.title, hasFocus && styles.focused]}
    />
  );
}

/**
 * The title's bottom padding and border make 5 in both states (4 + 1, focused 3 + 2), so nothing
 * below moves on focus. The outline of width 0 keeps a browser from drawing its own focus ring;
 * the thicker blue line marks focus instead.
 */
const styles = StyleSheet.create({
  header: {
    gap: PADDING_INCREMENT,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingTop: PADDING_INCREMENT,
    paddingBottom: PADDING_INCREMENT,
  },
  row: { flexDirection: 'row' },
  column: { flex: 1, marginRight: PADDING_INCREMENT },
  date: { fontSize: 14, color: COLORS.FOREGROUND },
  title: {
    minHeight: 32,
    marginTop: PADDING_INCREMENT / 2,
    padding: 0,
    paddingBottom: 4,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.BLACK,
    fontFamily: FontStyles.regularFont,
    fontSize: 14,
    color: COLORS.FOREGROUND,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  focused: { paddingBottom: 3, borderBottomWidth: 2, borderBottomColor: COLORS.BLUE },
});
