/*
 * Builds the top row of the numeric keypad: the typed value, its unit and a button to dismiss. The
 * value and the chosen weight unit come from the typing state, while the name and the kind of the
 * cell come from the training records. A weight gets a switch between units, and other kinds get a
 * plain text.
 */
import { View } from 'react-native';
import { DismissButton } from '@/common/kit/keypad/DismissButton';
import { KeypadValue } from '@/common/kit/keypad/KeypadValue';
import { KeyboardStyles } from '@/common/kit/keypad/keyboardStyles';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { getLeaderboardUnits, paramEnumToAbbriv } from '@/common/parameterTypes';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { type Cell, readCell } from '@/logging/cell';
import { setMetric } from '@/logging/saveValue';
import { find } from '@/training/lookup';
import type { TrainingState } from '@/training/training';
import { cellName } from './cellName';
import { LbKgToggle } from './LbKgToggle';

/**
 * Finds the unit by the sort of cell: a score takes it from its block's leaderboard type, a set
 * from its exercise. For `param` 2 the field read is `param_2_type`. A record that cannot be found
 * falls back to type 0, so the header can still be drawn.
 */
function readUnit({ blockLookup, exerciseLookup }: TrainingState, cell: Cell) {
  if ('blockId' in cell) return getLeaderboardUnits(find(blockLookup, cell.blockId)?.leaderboardType ?? 0);
  return paramEnumToAbbriv(find(exerciseLookup, cell.exerciseId)?.[`param_${cell.param}_type`] ?? 0);
}

/** The value above the keys, with its unit. */
export function LoggingKeyboardHeader({ cell, dismiss }: { cell: Cell; dismiss: () => void }) {
  const dispatch = useAppDispatch();
  const value = useAppSelector(({ loggingInput }) => loggingInput?.newValue ?? '');
  // Only an explicit true counts as metric; a missing flag shows pounds.
  const isMetric = useAppSelector(({ loggingInput }) => loggingInput?.metric === true);
  const isWeight = useAppSelector(({ training }) => readCell(training, cell)?.kind === 'weight');
  const name = useAppSelector(({ training }) => cellName(training, cell));
  const unit = useAppSelector(({ training }) => readUnit(training, cell));
  // Serialising the cell gives a key that changes with exercise, set or param, so each cell gets a
  // fresh `KeypadValue` with no state left from the one before.
  return (
    <View style={KeyboardStyles.row}>
      <KeypadValue key={JSON.stringify(cell)} name={name} text={value}>
        {isWeight ? (
          <LbKgToggle isMetric={isMetric} setIsMetric={(next) => dispatch(setMetric(next))} />
        ) : (
          <Paragraph allowFontScaling={false} style={KeyboardStyles.suffix}>
            {unit}
          </Paragraph>
        )}
      </KeypadValue>
      <DismissButton onPress={dismiss} />
    </View>
  );
}
