/*
 * Draws one block of a session as a card: its title, its score, and either a circuit's text or a
 * line for each exercise. While the session can be changed, this body goes into `OpensEditor`,
 * which lays a button behind it and holds whether the editing window is open. Once published, the
 * same body goes into a view that takes no touches. The styles at the end matter for this: they
 * let a press on the text fall through to the button behind.
 */
import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { GUTTER_WIDTH } from '@/calendar/planned/WorkoutSetListSection';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { getPrescription } from '@/common/prescription';
import { blockLetter } from '@/common/text';
import type { WorkoutSetExerciseRecord, WorkoutSetRecord } from '@/planning/template';
import { isCircuit } from '@/programming/editor/editSessionItems';
import {
  RemovePrescribedCircuitButton,
  RemovePrescribedExerciseButton,
} from '@/programming/editor/RemoveButton';
import { useWorkoutSetExerciseLinking } from '@/programming/editor/SupersetDividers';
import { EditableWorkoutSetTitle } from '@/programming/fields/EditableWorkoutSetTitle';
import { scoreText } from '@/programming/leaderboard/LeaderboardToggleButton';
import type { EditorNavigation } from '@/programming/routes';
import { EditableWorkoutSetListSection } from './EditableWorkoutSetListSection';
import { EditWorkoutSet } from './EditWorkoutSet';
import { LinkButton } from './LinkButton';

type EditableWorkoutSetCardProps = {
  workoutSet: WorkoutSetRecord;
  workoutSetExercises: WorkoutSetExerciseRecord[];
  /** Its place in the session, from 0. */
  workoutSetIndex: number;
  /** The session is published: nothing can be changed. */
  published: boolean;
  /** The card is only to be looked at, and has no field for its title. */
  isPreview?: boolean;
  /**
   * Stands in the gutter beside the title. The gutter keeps its width without it, so the title
   * stays in place.
   */
  linkButton?: ReactNode;
};

/** A block of a session, with all that it asks for. */
export function EditableWorkoutSetCard({
  workoutSet,
  workoutSetExercises,
  workoutSetIndex,
  published,
  isPreview = false,
  linkButton,
}: EditableWorkoutSetCardProps) {
  const letter = blockLetter(workoutSetIndex);
  // Used for the score above the body. It comes after `styles.prescription` in the list of styles
  // and so replaces the blue given there.
  const color = published ? COLORS.BLACK : COLORS.BLUE;
  // Lines are numbered only if there are several: with the letter B, two exercises are labelled B1
  // and B2, but a single one is just B. For a circuit the exercises are not listed at all.
  const body = isCircuit(workoutSet) ? (
    <Circuit workoutSet={workoutSet} letter={letter} published={published} />
  ) : (
    workoutSetExercises.map((exercise, index) => (
      <ExerciseLine
        key={exercise.id}
        exercise={exercise}
        label={workoutSetExercises.length > 1 ? `${letter}${index + 1}` : letter}
        published={published}
      />
    ))
  );
  return (
    <View>
      <View style={styles.row}>
        <View style={styles.gutter}>{linkButton}</View>
        {!isPreview && <EditableWorkoutSetTitle workoutSetId={workoutSet.id} />}
      </View>
      {workoutSet.isLeaderboard && (
        <View style={styles.row}>
          <View style={styles.gutter} />
          <TrophyIcon fillColor={COLORS.FOREGROUND} height={14} />
          <Paragraph style={[styles.prescription, { color }]}>{` ${scoreText(workoutSet)}`}</Paragraph>
        </View>
      )}
      {published ? (
        <View style={styles.still}>{body}</View>
      ) : (
        <OpensEditor workoutSet={workoutSet} workoutSetIndex={workoutSetIndex}>
          {body}
        </OpensEditor>
      )}
    </View>
  );
}

type OpensEditorProps = { workoutSet: WorkoutSetRecord; workoutSetIndex: number; children: ReactNode };

/**
 * A press opens the editing window, and a long press goes to the screen for reordering the blocks
 * of this workout. The state lives here, so each card opens a window of its own.
 */
function OpensEditor({ workoutSet, workoutSetIndex, children }: OpensEditorProps) {
  const navigation = useNavigation<EditorNavigation>();
  const [isOpen, setIsOpen] = useState(false);
  // The title names the button for screen readers: "Warm-up" gives "Edit Warm-up". An empty title
  // counts as missing there, and the block's letter takes its place.
  const { id, workoutId, title } = workoutSet;
  return (
    <View>
      <Pressable
        // This button lies behind the content, which has buttons of its own.
        role="button"
        aria-label={`Edit ${title || `block ${blockLetter(workoutSetIndex)}`}`}
        onPress={() => setIsOpen(true)}
        onLongPress={() => navigation.navigate('ReorderWorkoutSets', { workoutId })}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.passThrough}>{children}</View>
      <EditWorkoutSet
        workoutSetId={id}
        workoutSetIndex={workoutSetIndex}
        isOpen={isOpen}
        closeModal={() => setIsOpen(false)}
      />
    </View>
  );
}

type CircuitProps = { workoutSet: WorkoutSetRecord; letter: string; published: boolean };

/**
 * "For Completion" is written here only if there is no leaderboard. With one, the card already
 * shows the score above the body, and it would stand there twice.
 */
const Circuit = ({ workoutSet, letter, published }: CircuitProps) => (
  <EditableWorkoutSetListSection idValue={letter}>
    <View style={styles.line}>
      <View style={styles.words}>
        <Paragraph style={styles.circuitTitle}>{workoutSet.circuitTitle}</Paragraph>
        <Paragraph style={styles.text}>{workoutSet.instruction}</Paragraph>
        {!workoutSet.isLeaderboard && (
          <Paragraph style={[styles.prescription, published && styles.fixed]}>For Completion</Paragraph>
        )}
      </View>
      {!published && <RemovePrescribedCircuitButton workoutSetId={workoutSet.id} />}
    </View>
  </EditableWorkoutSetListSection>
);

type ExerciseLineProps = { exercise: WorkoutSetExerciseRecord; label: string; published: boolean };

/**
 * A link between two exercises is shown at the upper one, in its gutter, and pressing it separates
 * them. The last line of a block therefore has no such button unless the hook reports a next
 * exercise.
 */
function ExerciseLine({ exercise, label, published }: ExerciseLineProps) {
  const { isLinkedToNextExercise, unlinkExercises, isUnlinking } = useWorkoutSetExerciseLinking(exercise.id);
  return (
    <EditableWorkoutSetListSection
      idValue={label}
      gutterButton={
        isLinkedToNextExercise &&
        !published && <LinkButton linked onPress={unlinkExercises} showActivityIndicator={isUnlinking} />
      }
    >
      <View style={styles.line}>
        <View style={styles.words}>
          <Paragraph style={styles.text}>{exercise.title}</Paragraph>
          <Paragraph style={[styles.prescription, published && styles.fixed]}>
            {getPrescription(exercise)}
          </Paragraph>
        </View>
        {!published && <RemovePrescribedExerciseButton workoutSetExerciseId={exercise.id} />}
      </View>
    </EditableWorkoutSetListSection>
  );
}

/**
 * With `box-none` a view lets touches through but its children still get them, which the remove
 * buttons in `line` need. With `none` the children are passed over too, so a press on `words` can
 * reach the button behind. An ordinary view in either place would catch the press, and the editor
 * would not open. `fixed` has to follow `prescription` wherever both are given, or its black would
 * lose to the blue.
 */
const styles = StyleSheet.create({
  row: { ...Layout.rowRowJustifiedLeft },
  gutter: { width: GUTTER_WIDTH, alignItems: 'center' },
  still: { pointerEvents: 'none' },
  passThrough: { pointerEvents: 'box-none' },
  line: { flexDirection: 'row', alignItems: 'flex-start', paddingRight: 16, pointerEvents: 'box-none' },
  words: { flex: 1, pointerEvents: 'none' },
  text: { fontSize: 14, color: COLORS.FOREGROUND },
  circuitTitle: { fontSize: 14, fontWeight: 'bold', color: COLORS.FOREGROUND },
  prescription: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
  fixed: { color: COLORS.BLACK },
});
