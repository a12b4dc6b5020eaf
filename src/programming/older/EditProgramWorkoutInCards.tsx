/*
 * Draws a whole session for editing: the date and menu, the title and instructions, a card for
 * each block, and the footer. The session comes from a context and the order of its blocks from
 * the workout with the given id, while each wrapper reads its own block and exercises from the
 * store. `WorkoutContext` hands the workout's id to everything below. While the session is
 * published, the blue frame and the buttons for linking are gone and the buttons for adding are
 * disabled.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { PublishedStatus } from '@/calendar/planned/PublishedStatus';
import { ProgramWorkoutHeaderStyles } from '@/calendar/planned/programWorkoutHeaderStyles';
import { formatDay } from '@/common/dates';
import { isDeepEqual } from '@/common/equality';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Typography } from '@/common/kit/look/typography';
import { TeamLogo } from '@/common/kit/pictures/TeamLogo';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppSelector } from '@/core/hooks';
import { useProgramWorkoutContext, useWorkoutLookup, WorkoutContext } from '@/planning/ProgramWorkoutContext';
import { KeyboardRoom } from '@/platform/text/KeyboardRoom';
import { AddButtons } from '@/programming/editor/AddExerciseAndCircuitButtons';
import { EditProgramWorkoutFooter } from '@/programming/editor/EditProgramWorkoutFooter';
import { SessionTitleField } from '@/programming/editor/EditProgramWorkoutHeader';
import { EditProgramWorkoutMenu } from '@/programming/editor/EditProgramWorkoutMenu';
import { useWorkoutSetLinking } from '@/programming/editor/SupersetDividers';
import { EditableInstructions } from '@/programming/fields/InstructionsField';
import { EditableWorkoutSetCard } from './EditableWorkoutSetCard';
import { LinkButton } from './LinkButton';

/** The editor of those who do not have the newer one yet: a card for each block. */
export function EditProgramWorkoutInCards({ workoutId }: { workoutId: number }) {
  const programWorkout = useProgramWorkoutContext();
  const workout = useWorkoutLookup(workoutId);
  // Without a session there is nothing to draw. A missing `workout` is milder: the screen stays
  // and only the cards are left out.
  if (!programWorkout) return null;
  const { published, date, logo, teamTitle } = programWorkout;
  return (
    <WorkoutContext value={workoutId}>
      <SafeAreaView style={styles.screen}>
        <KeyboardRoom>
          <View style={styles.banner}>
            <Paragraph style={styles.date}>{formatDay(date, 'doneShort')}</Paragraph>
            <EditProgramWorkoutMenu programWorkout={programWorkout} />
          </View>
          <ScrollView
            automaticallyAdjustKeyboardInsets
            keyboardShouldPersistTaps="handled"
            style={[styles.body, !published && styles.editable]}
          >
            <View style={styles.top}>
              <PublishedStatus status={published} />
              <View style={styles.team}>
                <TeamLogo url={logo} style={ProgramWorkoutHeaderStyles.logo} />
                <View style={styles.titles}>
                  <Paragraph style={ProgramWorkoutHeaderStyles.teamTitle}>{teamTitle}</Paragraph>
                  <SessionTitleField />
                </View>
              </View>
              <EditableInstructions />
            </View>
            {workout?.workoutSets.map((id, index) => (
              <EditableWorkoutSetCardWrapper
                key={id}
                workoutSetId={id}
                workoutSetIndex={index}
                published={published}
              />
            ))}
            <View style={styles.buttons}>
              <AddButtons isDisabled={published} />
            </View>
          </ScrollView>
          <EditProgramWorkoutFooter programWorkout={programWorkout} />
        </KeyboardRoom>
      </SafeAreaView>
    </WorkoutContext>
  );
}

type EditableWorkoutSetCardWrapperProps = {
  workoutSetId: number;
  /**
   * The card makes the block's letter from this, so it has to follow the order of `workoutSets`.
   */
  workoutSetIndex: number;
  published: boolean;
};

/**
 * Gathers the records for one card, which takes whole records and not ids. The index and
 * `published` are passed on as they are, in `card`.
 */
function EditableWorkoutSetCardWrapper({ workoutSetId, ...card }: EditableWorkoutSetCardWrapperProps) {
  const workoutSet = useAppSelector(({ template }) => template.workoutSetLookup[workoutSetId]);
  // Ids without a record are dropped: of 4, 5 and 6, with 5 missing, the records of 4 and 6
  // remain. The list is a new array each time, so it is compared by content. Compared by
  // reference, it would have the card drawn anew after every change in the store.
  const exercises = useAppSelector(
    ({ template }) =>
      workoutSet?.workoutSetExercises.flatMap((id) => template.workoutSetExerciseLookup[id] ?? []),
    isDeepEqual,
  );
  const { canBeLinkedToPreviousExercise, linkToPreviousWorkoutSet, isLinking } =
    useWorkoutSetLinking(workoutSetId);
  // Both are undefined once the block is gone. A block without exercises still gets its card,
  // because an empty array counts as true.
  if (!workoutSet || !exercises) return null;
  return (
    <EditableWorkoutSetCard
      {...card}
      workoutSet={workoutSet}
      workoutSetExercises={exercises}
      linkButton={
        canBeLinkedToPreviousExercise &&
        !card.published && (
          <LinkButton linked={false} onPress={linkToPreviousWorkoutSet} showActivityIndicator={isLinking} />
        )
      }
    />
  );
}

/**
 * `body` has a transparent border as wide as the blue one of `editable`, so the content does not
 * shift when the session is published.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  banner: {
    ...Layout.rowRowSpaceBetween,
    padding: 2 * PADDING_INCREMENT,
    backgroundColor: COLORS.BACKGROUND,
  },
  date: { flex: 1, ...StyleSheet.flatten(Typography.navigationBarTitle) },
  body: { flex: 1, borderWidth: 2, borderColor: COLORS.TRANSPARENT },
  editable: { borderColor: COLORS.BLUE },
  top: { paddingHorizontal: 2 * PADDING_INCREMENT, paddingTop: 2 * PADDING_INCREMENT },
  team: { flexDirection: 'row', paddingVertical: 2 * PADDING_INCREMENT },
  titles: { flex: 1 },
  buttons: { marginVertical: 3 * PADDING_INCREMENT },
});
