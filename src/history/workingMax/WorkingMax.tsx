/*
 * Shows a card with one person's working max for an exercise and opens the modal that changes it.
 * The hook supplies the number, its unit and the loading state. A press on the box passes on the
 * ids and the title but not the number, which the modal reads through the same hook.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { Kettlebell } from '@/common/kit/art/Kettlebell';
import { InfoButton } from '@/common/kit/buttons/InfoButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { weightUnit } from '@/common/units';
import { HistoryStyles } from '@/history/HistoryStyles';
import type { HistoryNavigation } from '@/history/routes';
import { useWorkingMax } from './useWorkingMax';
import { WorkingMaxReference } from './WorkingMaxReference';

type WorkingMaxProps = { userId: number; exerciseId: number; exerciseTitle: string };

/** What the person can lift once, and the way to change it. */
export function WorkingMax({ userId, exerciseId, exerciseTitle }: WorkingMaxProps) {
  const navigation = useNavigation<HistoryNavigation>();
  // The reference title is there only when the exercise goes by the max of another one. The modal
  // still gets this exercise's own id, since it looks up the reference itself.
  const { workingMax, isMetric, referenceMaxExerciseTitle, isLoading, error } = useWorkingMax(
    userId,
    exerciseId,
  );
  // The error is tested first, because the hook then gives 0, which would read as "Enter", as if
  // the person had no max. While loading the number is 0 as well, so the box below stays blank and
  // its label says "loading".
  const value = error ? 'Not loaded' : workingMax ? `${workingMax} ${weightUnit(isMetric)}` : 'Enter';
  return (
    <View style={HistoryStyles.card}>
      <View style={HistoryStyles.cardHeader}>
        <Kettlebell size={24} />
        <Paragraph role="heading" style={HistoryStyles.cardTitle}>
          Working Max
        </Paragraph>
        <InfoButton
          title="Working Max"
          body="This is how much you can lift for 1 rep, and is used for percentage-based weight in your programming."
        />
      </View>
      {referenceMaxExerciseTitle && <WorkingMaxReference title={referenceMaxExerciseTitle} />}
      <Pressable
        role="button"
        aria-label={`Working max: ${isLoading ? 'loading' : value}`}
        onPress={() => navigation.navigate('EditWorkingMax', { exerciseId, exerciseTitle, userId })}
        style={({ pressed }) => [styles.box, pressed && styles.pressed]}
      >
        <Paragraph style={styles.value}>{isLoading ? ' ' : value}</Paragraph>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    ...Layout.rowJustifiedCentered,
    marginTop: PADDING_INCREMENT,
    padding: PADDING_INCREMENT,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: COLORS.LIGHT_GRAY,
  },
  pressed: { opacity: 0.6 },
  value: { fontSize: 24, fontWeight: 'bold', color: COLORS.BLUE },
});
