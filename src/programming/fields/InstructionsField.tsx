/*
 * Provides the notes fields for a session, a circuit and a single exercise. All three share one
 * private field, which handles focus, length and growth with the text. The exported ones only read
 * their record from the store, name the field and dispatch the new instruction to the matching
 * kind of record. Each renders nothing if its record is missing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MultipleLineTextInput } from '@/common/kit/fields/MultipleLineTextInput';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useWorkoutContext } from '@/planning/ProgramWorkoutContext';
import {
  setWorkoutProperties,
  setWorkoutSetExerciseProperties,
  setWorkoutSetProperties,
} from '@/planning/writing/writePlan';
import { useEditorText } from './useEditorText';

type InstructionsFieldProps = {
  /**
   * Read out by screen readers, since several of these fields can be on the screen together.
   */
  label: string;
  stored: string;
  /**
   * Gets the text as typed. Nothing is trimmed on the way to the store, so line breaks and spaces
   * in the notes survive.
   */
  save: (text: string) => void;
};

const LONGEST_TEXT = 10_000;
/** In a field of this height a longer text scrolls. */
const HIGHEST_FIELD = 250;

/** What the athletes read before they begin. */
function InstructionsField({ label, stored, save }: InstructionsFieldProps) {
  const { hasFocus, fieldProps } = useEditorText(stored, save);
  // Follows the measured height of the text, up to the limit: 120 is used as it is, while 400
  // becomes 250 and the rest scrolls. Before the first measurement it is 0, and the minHeight of
  // the style keeps the field from collapsing.
  const [height, setHeight] = useState(0);
  return (
    <View style={[styles.frame, hasFocus && styles.focused]}>
      <MultipleLineTextInput
        {...fieldProps}
        aria-label={label}
        placeholder="Add notes or instructions here"
        maxLength={LONGEST_TEXT}
        onChangeHeight={setHeight}
        style={[styles.text, { height: Math.min(height, HIGHEST_FIELD) }]}
      />
    </View>
  );
}

/** The instructions for the whole session. */
export function EditableInstructions() {
  const dispatch = useAppDispatch();
  // The workout comes from the context that the editor provides, so this field needs no id but
  // works only below that provider.
  const workout = useWorkoutContext();
  if (!workout) return null;
  return (
    <View>
      <Paragraph numberOfLines={1} adjustsFontSizeToFit style={styles.title}>
        Session Instructions
      </Paragraph>
      <InstructionsField
        label="Session Instructions"
        stored={workout.instruction}
        save={(instruction) => dispatch(setWorkoutProperties(workout.id, { instruction }))}
      />
    </View>
  );
}

/**
 * The label takes the first title that is not empty: the circuit's, then the block's, then a
 * general phrase.
 */
export function EditableCircuitInstructions({ workoutSetId }: { workoutSetId: number }) {
  const dispatch = useAppDispatch();
  const block = useAppSelector(({ template }) => template.workoutSetLookup[workoutSetId]);
  if (!block) return null;
  return (
    <InstructionsField
      label={`Instructions for ${block.circuitTitle || block.title || 'the block'}`}
      stored={block.instruction}
      save={(instruction) => dispatch(setWorkoutSetProperties(workoutSetId, { instruction }))}
    />
  );
}

/**
 * Writes to the prescribed exercise in this session, identified by workoutSetExerciseId, so the
 * same exercise prescribed elsewhere keeps its own notes.
 */
export function EditableExerciseInstructions({ workoutSetExerciseId }: { workoutSetExerciseId: number }) {
  const dispatch = useAppDispatch();
  const exercise = useAppSelector(({ template }) => template.workoutSetExerciseLookup[workoutSetExerciseId]);
  if (!exercise) return null;
  return (
    <InstructionsField
      label={`Instructions for ${exercise.title}`}
      stored={exercise.instruction}
      save={(instruction) => dispatch(setWorkoutSetExerciseProperties(workoutSetExerciseId, { instruction }))}
    />
  );
}

/**
 * On focus the border grows from 1 to 2, and the margin of -1 makes up for it on each side, so the
 * content around the frame stays in place.
 */
const styles = StyleSheet.create({
  title: { marginVertical: PADDING_INCREMENT, fontSize: 14, fontWeight: 'bold', color: COLORS.FOREGROUND },
  frame: {
    minHeight: 60,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: COLORS.LIGHT_GRAY,
  },
  focused: { margin: -1, borderWidth: 2, borderColor: COLORS.BLUE },
  text: {
    minHeight: 44,
    padding: 0,
    textAlignVertical: 'top',
    fontFamily: FontStyles.regularFont,
    fontSize: 14,
    color: COLORS.BLACK,
    // The frame shows the focus, so the field has no outline.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
