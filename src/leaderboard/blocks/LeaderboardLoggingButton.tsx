/*
 * Draws the button that stands for a block's score cell. A press dispatches `openCell` with the
 * block's id; once `editedCell` in the store names this block, the button measures itself and has
 * the logging screen scroll to it. Label and colours follow from the block's own value, not from
 * whether the cell is open.
 */
import { type ComponentRef, use, useEffect, useRef } from 'react';
import { StyleSheet, type View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { isLeaderboardValueSet, leaderboardEnumToText } from '@/common/parameterTypes';
import { UnitConversionUtility } from '@/common/units';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { openCell } from '@/logging/saveValue';
import { LoggingScrollViewContext } from '@/logging/screen/LoggingScrollViewContext';
import { useFocusReturn } from '@/platform/text/keypad';
import { TouchArea } from '@/platform/touch/TouchArea';
import type { TrainingBlock } from '@/training/trainingTransform';

/** Opens the keypad for the score of a block, and shows the score once there is one. */
export function LeaderboardLoggingButton({ block }: { block: TrainingBlock }) {
  const dispatch = useAppDispatch();
  const { scrollToCell } = use(LoggingScrollViewContext);
  // The default replaces only undefined. A null type passes through, which is why `?? 0` is needed
  // again where the type is used.
  const { id, isMetric, leaderboardType = 0, leaderboardValue } = block;
  // The edited cell may be of a kind without a `blockId`, so the `in` check comes before the
  // comparison.
  const isEdited = useAppSelector(
    ({ editedCell }) => editedCell !== null && 'blockId' in editedCell && editedCell.blockId === id,
  );
  const button = useRef<ComponentRef<typeof View>>(null);
  useFocusReturn(button, isEdited);
  // Runs when the cell opens and does nothing when it closes. The middle of the button is passed
  // on: at y 600 with a height of 48 that is 624.
  useEffect(() => {
    if (isEdited) button.current?.measureInWindow((_x, y, _width, height) => scrollToCell(y + height / 2));
  }, [isEdited, scrollToCell]);
  const isScored = isLeaderboardValueSet(leaderboardValue);
  const color = isScored ? COLORS.ALWAYS_BLACK : COLORS.WHITE;
  // Without a score the label names what is asked for; a type with an empty text reads "For
  // Completion".
  const label = isScored
    ? UnitConversionUtility.formatValue(leaderboardType ?? 0, leaderboardValue, true, isMetric === true)
    : `For ${leaderboardEnumToText(leaderboardType ?? 0) || 'Completion'}`;
  return (
    <TouchArea
      ref={button}
      aria-label={isScored ? `Score: ${label}` : `Enter your score, ${label}`}
      onPress={() => dispatch(openCell({ blockId: id }))}
      style={[styles.button, { backgroundColor: isScored ? COLORS.GREEN : COLORS.BLUE }]}
    >
      <TrophyIcon fillColor={color} height={23} />
      <Paragraph style={[styles.label, { color }]}>{label}</Paragraph>
    </TouchArea>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    marginTop: 16,
    borderRadius: 4,
  },
  label: { marginLeft: PADDING_INCREMENT, fontSize: 14, fontFamily: FontStyles.boldFont },
});
