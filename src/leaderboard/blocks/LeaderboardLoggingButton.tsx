import { use } from 'react';
import { StyleSheet } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles } from '@/common/kit/look/typography';
import { TrophyIcon } from '@/common/kit/pictures/TrophyIcon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { isLeaderboardValueSet, leaderboardEnumToText } from '@/common/parameterTypes';
import { UnitConversionUtility } from '@/common/units';
import { useAppDispatch } from '@/core/hooks';
import { openCell } from '@/logging/saveValue';
import { LoggingScrollViewContext } from '@/logging/screen/LoggingScrollViewContext';
import { TouchArea } from '@/platform/touch/TouchArea';
import type { TrainingBlock } from '@/training/trainingTransform';

/** Opens the keypad for the score of a block, and shows the score once there is one. */
export function LeaderboardLoggingButton({ block }: { block: TrainingBlock }) {
  const dispatch = useAppDispatch();
  const { scrollToCell } = use(LoggingScrollViewContext);
  const { id, isMetric, leaderboardType = 0, leaderboardValue } = block;
  const isScored = isLeaderboardValueSet(leaderboardValue);
  const color = isScored ? COLORS.ALWAYS_BLACK : COLORS.WHITE;
  const label = isScored
    ? UnitConversionUtility.formatValue(leaderboardType ?? 0, leaderboardValue ?? '', true, isMetric === true)
    : `For ${leaderboardEnumToText(leaderboardType ?? 0) || 'Completion'}`;
  return (
    <TouchArea
      aria-label={isScored ? `Score: ${label}` : `Enter your score, ${label}`}
      onPress={({ nativeEvent }) => {
        dispatch(openCell({ blockId: id }));
        scrollToCell(nativeEvent.pageY);
      }}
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
