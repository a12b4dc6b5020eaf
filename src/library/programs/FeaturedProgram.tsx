/*
 * Shows a program as a row with its logo, title and difficulty, and opens a preview of its
 * sessions when pressed. The row and its `PreviewModal` share the state from `usePreview`, which
 * also takes what is needed to put the program on a calendar. The sessions travel separately:
 * `open` hands the program's workouts to the store, and the preview then refers to them by id.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch } from '@/core/hooks';
import type { FreeProgramRecord } from '@/library/api';
import { PreviewModal } from '@/library/sessions/PreviewModal';
import { SessionPreview } from '@/library/sessions/SessionPreview';
import { usePreview } from '@/library/sessions/usePreview';
import { trackLibraryAction } from '@/library/trackLibraryAction';
import { keepWorkouts } from '@/planning/loading';
import { useColumnSize } from '@/platform/windows/columnSize';

/** A program to look at, and to put on a calendar from there. */
export function FeaturedProgram({ program }: { program: FreeProgramRecord }) {
  const { teamId, title, logo, teamDifficulty, lengthWeeks } = program;
  const dispatch = useAppDispatch();
  // A program is added by its own calendar, whose id is `teamId`, together with its length in
  // weeks.
  const preview = usePreview(title, { kind: 'program', calendarId: teamId }, lengthWeeks);

  // The workouts go to the store before the window opens, because each `SessionPreview` inside is
  // given only a workout's id.
  function open() {
    dispatch(keepWorkouts(program.programWorkouts.map(({ workout }) => workout)));
    preview.open();
    trackLibraryAction('Program Preview', 'Open Program Preview', title);
  }

  return (
    <>
      <Pressable
        role="button"
        aria-label={title}
        onPress={open}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <TeamLogo url={logo} style={styles.picture} />
        <View style={styles.text}>
          <Paragraph numberOfLines={2} style={styles.title}>
            {title}
          </Paragraph>
          {teamDifficulty ? <Paragraph style={styles.small}>{teamDifficulty}</Paragraph> : null}
        </View>
      </Pressable>
      <PreviewModal preview={preview} logo={<TeamLogo url={logo} style={styles.logo} />}>
        <FirstWeek program={program} />
      </PreviewModal>
    </>
  );
}

/**
 * Lists all of `programWorkouts` without looking at weeks, so the heading "Week 1" holds only as
 * long as the record carries just that week. The keys are the ids of the entries and not of the
 * workouts, which keeps them distinct if a workout occurs twice in the week.
 */
function FirstWeek({ program }: { program: FreeProgramRecord }) {
  // A session takes three quarters of the column's width, up to 480: a column of 400 gives 300,
  // and from 640 on the limit applies. The width is set inline because it follows the column,
  // which the fixed styles below cannot do.
  const { width } = useColumnSize();
  return (
    <>
      {program.description ? <Paragraph style={styles.small}>{program.description}</Paragraph> : null}
      <Paragraph style={styles.week}>{`Week 1 of ${program.lengthWeeks}-week Program`}</Paragraph>
      <ScrollView
        horizontal
        role="group"
        aria-label="Sessions"
        tabIndex={0}
        showsHorizontalScrollIndicator={false}
        style={styles.sessions}
      >
        {program.programWorkouts.map(({ id, workout }) => (
          <View key={id} style={[styles.session, { width: Math.min(0.75 * width, 480) }]}>
            <Paragraph style={styles.sessionTitle}>{workout.title}</Paragraph>
            <SessionPreview workoutId={workout.id} />
          </View>
        ))}
      </ScrollView>
    </>
  );
}

/**
 * `picture` is the large logo in the row, `logo` the small one at the head of the preview.
 * `sessions` does not grow, so the strip is only as tall as its sessions need, and it can shrink
 * when the window is low.
 */
const styles = StyleSheet.create({
  row: {
    ...Layout.rowRowJustifiedLeft,
    gap: 2 * PADDING_INCREMENT,
    padding: 2 * PADDING_INCREMENT,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.LIGHT_GRAY,
  },
  pressed: { opacity: 0.6 },
  picture: { width: 120, height: 120, borderRadius: 4 },
  text: { flex: 1 },
  title: { fontWeight: '500' },
  small: { fontSize: 14 },
  logo: { width: 40, height: 40, borderRadius: 4 },
  week: { marginVertical: PADDING_INCREMENT, fontWeight: 'bold' },
  sessions: { flexGrow: 0, flexShrink: 1 },
  session: {
    marginRight: PADDING_INCREMENT,
    padding: 1.5 * PADDING_INCREMENT,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: COLORS.GRAY,
    borderRadius: 4,
  },
  sessionTitle: { fontSize: 14, fontWeight: 'bold' },
});
