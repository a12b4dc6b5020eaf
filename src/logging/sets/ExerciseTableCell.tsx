import { type ComponentRef, useContext, useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { isDeepEqual } from '@/common/equality';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { PARAM_TYPE_NONE } from '@/common/parameterTypes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import type { Cell, SetCell } from '@/logging/cell';
import { openCell } from '@/logging/saveValue';
import { LoggingScrollViewContext } from '@/logging/screen/LoggingScrollViewContext';
import { useFocusReturn } from '@/platform/text/keypad';
import { describeCell, referenceText, valueText } from './describeCell';
import { PrescriptionButton } from './PrescriptionButton';
import { RepMaxBadge } from './RepMaxBadge';
import { rowStyles } from './rowStyles';

const isSame = (edited: Cell | null, { exerciseId, set, param }: SetCell) =>
  edited !== null &&
  'exerciseId' in edited &&
  edited.exerciseId === exerciseId &&
  edited.set === set &&
  edited.param === param;

type ExerciseTableCellProps = SetCell & {
  canEdit: boolean;
  /** The repetitions at which the set is the athlete's record. */
  recordReps?: number;
};

/** A value of a set. A tap opens the keypad on it, and it shows what is typed there. */
export function ExerciseTableCell({ canEdit, recordReps, ...cell }: ExerciseTableCellProps) {
  const dispatch = useAppDispatch();
  const content = useAppSelector(({ training }) => describeCell(training, cell), isDeepEqual);
  const isEdited = useAppSelector(({ editedCell }) => isSame(editedCell, cell));
  const typed = useAppSelector(({ loggingInput }) =>
    isEdited && loggingInput?.pristine === false ? loggingInput.newValue : undefined,
  );

  const view = useRef<ComponentRef<typeof View>>(null);
  const button = useRef<ComponentRef<typeof View>>(null);
  useFocusReturn(button, isEdited);
  const { scrollToCell } = useContext(LoggingScrollViewContext);
  useEffect(() => {
    if (isEdited) view.current?.measureInWindow((_x, y, _width, height) => scrollToCell(y + height / 2));
  }, [isEdited, scrollToCell]);

  if (!content) return null;
  const { type, unit, value, isDone, isMissed, reference, isLiftedWeight } = content;
  if (type === PARAM_TYPE_NONE) return <View style={[rowStyles.value, styles.cell, styles.unused]} />;
  const text = valueText(type, typed ?? value);
  const isRecord = isLiftedWeight && recordReps !== undefined;
  const canPrescribe = canEdit && reference !== undefined;
  // The coach has planned nothing for a set that was added.
  const isPlanned = reference !== undefined && !Number.isNaN(reference.number);
  const name = [
    `Set ${cell.set}, ${unit}: ${text || 'empty'}`,
    isPlanned && !canPrescribe && referenceText(reference),
    isRecord && `${recordReps} rep max`,
    isDone && (isMissed ? 'missed' : 'done'),
  ];
  return (
    <View ref={view} style={[rowStyles.value, styles.cell, isEdited && styles.edited]}>
      {canPrescribe && <PrescriptionButton {...cell} reference={reference} />}
      <Pressable
        ref={button}
        role="button"
        aria-label={name.filter(Boolean).join(', ')}
        onPress={() => dispatch(openCell(cell))}
        style={styles.value}
      >
        <View style={styles.side}>
          {isPlanned && !canPrescribe && (
            <Paragraph maxFontSizeMultiplier={1.1} style={styles.reference}>
              {referenceText(reference)}
            </Paragraph>
          )}
        </View>
        <Paragraph
          numberOfLines={1}
          adjustsFontSizeToFit
          // A long text, such as a time, needs the whole cell at its normal size: it is not enlarged.
          maxFontSizeMultiplier={text.length > 6 ? 1 : 1.2}
          style={[styles.text, !isDone && !isEdited && styles.open]}
        >
          {text}
        </Paragraph>
        <View style={[styles.side, styles.end]}>{isRecord && <RepMaxBadge reps={recordReps} />}</View>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  cell: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderRadius: PADDING_INCREMENT,
    borderWidth: 2,
    borderColor: COLORS.LIGHT_GRAY,
  },
  edited: { borderColor: COLORS.BLUE },
  unused: { backgroundColor: COLORS.LIGHT_GRAY },
  // What does not fit beside the value stands above or below it.
  value: { ...Layout.rowJustifiedCentered, flex: 1, flexWrap: 'wrap', alignContent: 'center' },
  side: { flexGrow: 1, alignItems: 'flex-start' },
  end: { alignItems: 'flex-end', minWidth: PADDING_INCREMENT / 2 },
  reference: { paddingLeft: 2, fontSize: 12, color: QUIET_TEXT_COLOR },
  text: { fontSize: 20, textAlign: 'center' },
  open: { color: QUIET_TEXT_COLOR },
});
