/*
 * Shows the sets of one exercise as a table, with a row for each set and a column for each
 * parameter, and lets the coach change it. A tap on a cell tells the keyboard context which cell
 * is open, and the cell that recognises itself there takes the focus and asks the scroll context
 * to bring it into sight. Headers change what a column measures, and the last row adds or removes
 * sets. These changes are dispatched to the store, from which the table is drawn again.
 */
import { type ComponentRef, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { PARAM_TYPE_NONE, paramEnumToAbbriv } from '@/common/parameterTypes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { useParamTypeOptions } from '@/library/exercises/useParamTypeOptions';
import { rowStyles } from '@/logging/sets/rowStyles';
import { SelectValueModal } from '@/logging/sets/SelectValueModal';
import type { PrescribedValue } from '@/planning/api';
import { setWorkoutSetExerciseProperties } from '@/planning/writing/writePlan';
import { useFocusReturn } from '@/platform/text/keypad';
import { TouchArea } from '@/platform/touch/TouchArea';
import { KeyboardContext } from '@/programming/keypad/KeyboardProvider';
import { PARAMS, type ParamNumber, SETS, type SetNumber } from '@/training/sets';
import { addSet, canAddSet, canRemoveSet, prescribedText, removeSet, valueKey } from './prescription';
import { ScrollContext, SET_ROW_HEIGHT } from './ScrollContext';

/** What a coach asks for in each set of an exercise. */
export function WorkoutSetExerciseTable({ workoutSetExerciseId }: { workoutSetExerciseId: number }) {
  const exercise = useAppSelector(({ template }) => template.workoutSetExerciseLookup[workoutSetExerciseId]);
  // The exercise can be missing from the store, for example once it is deleted; then there is
  // nothing to draw.
  if (!exercise) return null;
  // Types and values sit in flat fields of the exercise: the type of column 2 is param2Type, and
  // valueKey names the field for a set and a column. With a setCount of 3, the slice yields the
  // first three sets.
  return (
    <View role="group" aria-label={exercise.title.trim()}>
      <View style={[rowStyles.row, styles.header]}>
        <View style={rowStyles.edge}>
          <Paragraph maxFontSizeMultiplier={1.2} style={styles.headerText}>
            Sets
          </Paragraph>
        </View>
        {PARAMS.map((param) => (
          <WorkoutSetParamButton
            key={param}
            exerciseId={workoutSetExerciseId}
            param={param}
            type={exercise[`param${param}Type`]}
          />
        ))}
      </View>
      {SETS.slice(0, exercise.setCount).map((set) => (
        <View key={set} style={[rowStyles.row, styles.row]}>
          <View style={rowStyles.edge}>
            <Paragraph>{set}</Paragraph>
          </View>
          {PARAMS.map((param) => (
            <WorkoutSetExerciseTableCell
              key={param}
              exerciseId={workoutSetExerciseId}
              set={set}
              param={param}
              type={exercise[`param${param}Type`]}
              value={exercise[valueKey({ set, param })]}
            />
          ))}
        </View>
      ))}
      <WorkoutSetExerciseAddRemoveRow exerciseId={workoutSetExerciseId} setCount={exercise.setCount} />
    </View>
  );
}

/**
 * The table passes the same type to a column's header and to its cells, so the two cannot
 * disagree.
 */
type ColumnProps = { exerciseId: number; param: ParamNumber; type: number };

/** Says what a column measures, such as reps, and changes that. The values in the column stay. */
function WorkoutSetParamButton({ exerciseId, param, type }: ColumnProps) {
  const dispatch = useAppDispatch();
  const { openCell } = use(KeyboardContext);
  const options = useParamTypeOptions(param === 2, true, type);
  // The picker is mounted just while it is open, so it starts afresh each time.
  const [isParamTypePickerDisplayed, setIsDisplayed] = useState(false);
  // Empty for a column that measures nothing, which turns the header into an invitation to add a
  // value.
  const label = paramEnumToAbbriv(type);
  // Keeps the exact name, such as 'param2Type', in the type, so that the computed key below is
  // checked as a field of the exercise.
  const typeKey = `param${param}Type` as const;
  return (
    <>
      <TouchArea
        reach={4}
        aria-label={label ? `${label}, change` : 'Add a second value'}
        onPress={() => {
          // Leaves the open cell first, so that the keypad is not at work on a column whose kind
          // is about to change.
          openCell(null);
          setIsDisplayed(true);
        }}
        style={[rowStyles.value, styles.parameter]}
      >
        <Paragraph style={[styles.headerText, styles.parameterText]}>{label || '+ Add'}</Paragraph>
      </TouchArea>
      {isParamTypePickerDisplayed && (
        <SelectValueModal
          title="Kind of value"
          options={options.map(({ id, title }) => ({ value: id, label: title }))}
          value={type}
          close={() => setIsDisplayed(false)}
          save={async (chosen) =>
            dispatch(setWorkoutSetExerciseProperties(exerciseId, { [typeKey]: chosen }))
          }
        />
      )}
    </>
  );
}

type CellProps = ColumnProps & { set: SetNumber; value: PrescribedValue | undefined };

function WorkoutSetExerciseTableCell({ exerciseId, set, param, type, value }: CellProps) {
  // One cell at most is open, shared through the context by all tables under the same provider.
  const { cell, openCell } = use(KeyboardContext);
  const { scrollToPosition } = use(ScrollContext);
  // Compared field by field, because a press makes a new object each time. With no open cell the
  // first comparison is already false.
  const hasFocus = cell?.exerciseId === exerciseId && cell.set === set && cell.param === param;
  // Serves two ends: the return of focus and the measuring of the cell's place.
  const button = useRef<ComponentRef<typeof View>>(null);
  useFocusReturn(button, hasFocus);
  // An effect event sees the latest scroll function without making it a dependency, so a new one
  // does not scroll again. The middle of the cell is passed on: at y 600 with a height of 50 that
  // is 625.
  const bringIntoSight = useEffectEvent(() =>
    button.current?.measureInWindow((_x, y, _width, height) => scrollToPosition(y + height / 2)),
  );
  // Depends on the focus rather than on the press, so the cell also comes into sight when
  // something else opens it.
  useEffect(() => {
    if (hasFocus) bringIntoSight();
  }, [hasFocus]);
  // Comes after the hooks, which have to run whatever the type. The plain box fills the place of
  // the cell but cannot be pressed, and as the ref stays null, measuring is skipped.
  if (type === PARAM_TYPE_NONE) return <View style={[rowStyles.value, styles.cell, styles.unused]} />;

  // The same text is shown and spoken; where it is empty, the label says so in words.
  const text = prescribedText(type, value);
  return (
    <Pressable
      ref={button}
      role="button"
      aria-label={`Set ${set}, ${paramEnumToAbbriv(type)}: ${text || 'empty'}`}
      onPress={() => openCell({ exerciseId, set, param })}
      style={[rowStyles.value, styles.cell, hasFocus && styles.focused]}
    >
      <Paragraph numberOfLines={1} adjustsFontSizeToFit maxFontSizeMultiplier={1.3} style={styles.value}>
        {text}
      </Paragraph>
    </Pressable>
  );
}

/**
 * The count decides whether a set may be added or removed; the buttons are disabled at the limits.
 */
type AddRemoveRowProps = { exerciseId: number; setCount: number };

function WorkoutSetExerciseAddRemoveRow({ exerciseId, setCount }: AddRemoveRowProps) {
  const dispatch = useAppDispatch();
  const { scrollBy } = use(ScrollContext);
  return (
    <View style={styles.addRemoveRow}>
      <IconButton
        iconKey="minus"
        aria-label="Remove the last set"
        disabled={!canRemoveSet(setCount)}
        onPress={() => {
          dispatch(removeSet(exerciseId));
          // The table has just lost a row above these buttons. Scrolling back by the same height
          // keeps them in place under the finger for the next tap.
          scrollBy(-SET_ROW_HEIGHT);
        }}
        overrideButtonStyle={styles.button}
      />
      <Paragraph style={styles.set}>Set</Paragraph>
      <IconButton
        iconKey="plus"
        aria-label="Add a set"
        disabled={!canAddSet(setCount)}
        onPress={() => {
          dispatch(addSet(exerciseId));
          // The opposite case: the new row pushes the buttons down, and the scroll makes up for
          // it.
          scrollBy(SET_ROW_HEIGHT);
        }}
        overrideButtonStyle={styles.button}
      />
    </View>
  );
}

/**
 * A row's height of 50 and its margin of 3 add up to SET_ROW_HEIGHT, 53. Change them together, or
 * the scrolling on adding and removing no longer matches.
 */
const styles = StyleSheet.create({
  header: { minHeight: 42, marginBottom: PADDING_INCREMENT / 2 },
  headerText: { fontSize: 14, fontWeight: 'bold', textAlign: 'center' },
  parameter: { ...Layout.columnJustifyCenter, borderRadius: 8, backgroundColor: COLORS.BLUE_70_PERCENT },
  parameterText: { color: COLORS.BLUE },
  row: { height: 50, marginBottom: SET_ROW_HEIGHT - 50 },
  cell: {
    ...Layout.columnJustifyCenter,
    borderWidth: 2,
    borderRadius: 8,
    borderColor: COLORS.LIGHT_GRAY,
  },
  focused: { borderColor: COLORS.BLUE },
  unused: { backgroundColor: COLORS.LIGHT_GRAY },
  value: { fontSize: 20 },
  addRemoveRow: { ...Layout.rowJustifiedCentered },
  button: { marginVertical: PADDING_INCREMENT },
  set: { fontWeight: 'bold', color: COLORS.FOREGROUND },
});
