/*
 * Shows one weight with its unit, a table of loads at fixed percentages of it, and one load at a
 * percentage that can be changed. The state is held in useCalculator; the rest only draws it and
 * passes input back. The weight is whatever the person entered, or else the working max of the
 * exercise named by the route. Loads are computed anew on each render, so a change of weight, unit
 * or percentage shows in them at once.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import type { ScreenProps } from '@/common/kit/screens/screen';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useCurrentUser } from '@/core/user/useCurrentUser';
import { useWorkingMax } from '@/history/workingMax/useWorkingMax';
import { LbKgToggle } from '@/logging/keypad/LbKgToggle';
import { useExercise } from '@/training/useExercise';
import { NumericSelector } from './NumericSelector';
import { fixedPercentages, inOtherUnit, percentageOf, prescribedPercentage } from './percentages';

/** The loads for percentages of a one-rep max: of the exercise's working max, or of any number. */
export function Calculator({ route }: ScreenProps<{ exerciseId: number } | undefined>) {
  const { weight, setWeight, isMetric, setIsMetric, percent, setPercent } = useCalculator(
    route.params?.exerciseId,
  );
  const unit = isMetric ? 'kg' : 'lb';
  // With "handled", a tap on an arrow or the unit toggle counts while the keyboard is open,
  // instead of being spent on closing it.
  return (
    <ScrollView
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={styles.screen}
      contentContainerStyle={styles.content}
    >
      <Paragraph role="heading" style={styles.title}>
        Enter 1 Rep Max
      </Paragraph>
      <Paragraph style={styles.subtitle}>
        This is your working max, which is used for percentage-based training
      </Paragraph>
      <View style={Layout.rowJustifiedCentered}>
        <LbKgToggle isMetric={isMetric} setIsMetric={setIsMetric} style={styles.unit} />
      </View>
      <NumericSelector label="1 rep max" value={weight} onChange={setWeight} suffix={unit} />
      <View style={styles.table}>
        {fixedPercentages(weight).map(({ percent, result }) => (
          <View key={percent} style={styles.row}>
            <Paragraph>{`${percent} %`}</Paragraph>
            <Paragraph>=</Paragraph>
            <Paragraph style={styles.result}>{`${result} ${unit}`}</Paragraph>
          </View>
        ))}
      </View>
      <View style={[Layout.rowJustifiedCentered, { gap: PADDING_INCREMENT }]}>
        <View style={styles.rule} />
        <Paragraph role="heading" style={styles.title}>
          Enter Custom Percentage
        </Paragraph>
        <View style={styles.rule} />
      </View>
      <View style={styles.custom}>
        <NumericSelector label="percentage" value={percent} onChange={setPercent} suffix="%" />
        <Paragraph style={styles.customResult}>{`= ${percentageOf(percent, weight)} ${unit}`}</Paragraph>
      </View>
    </ScrollView>
  );
}

/**
 * Without route params the id falls back to 0, and the calculator still works with any number that
 * is entered.
 */
function useCalculator(exerciseId = 0) {
  const exercise = useExercise(exerciseId);
  const { id = 0, use_metric } = useCurrentUser();
  // The max is asked for the athlete whose exercise it is, and for the current user only if the
  // exercise names no athlete. The last argument is false when no exercise was found.
  const max = useWorkingMax(exercise?.athleteId ?? id, exercise?.exerciseId ?? 0, exercise !== undefined);
  // The working max may come late: what was entered by then stays.
  const [entered, setEntered] = useState<number>();
  // Unit and percentage take their first value from the user and the exercise on the first render;
  // later changes to those do not reset them.
  const [isMetric, setIsMetric] = useState(use_metric === true);
  const [percent, setPercent] = useState(() => prescribedPercentage(exercise));
  // The conversion starts from the max as received on each render, so switching back and forth
  // adds no rounding errors to it.
  const workingMax = max.isMetric === isMetric ? max.workingMax : inOtherUnit(max.workingMax, isMetric);
  // An entered 0 stays 0, because ?? falls back to the working max only for undefined.
  const weight = entered ?? workingMax;
  return {
    weight,
    setWeight: setEntered,
    isMetric,
    setIsMetric(next: boolean) {
      // Without this check, choosing the current unit again would convert an entered weight a
      // second time: 100 kg would become 45 kg.
      if (next === isMetric) return;
      // Only an entered weight has to be converted. The working max is shown in the chosen unit, whenever it comes.
      if (entered !== undefined) setEntered(inOtherUnit(entered, next));
      setIsMetric(next);
    },
    percent,
    setPercent,
  };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  content: { alignItems: 'center', gap: 2 * PADDING_INCREMENT, padding: 2 * PADDING_INCREMENT },
  title: { fontSize: 14, fontWeight: 'bold' },
  subtitle: { width: 275, fontSize: 14, textAlign: 'center' },
  unit: { fontSize: 16, textTransform: 'uppercase' },
  table: {
    ...Layout.rowJustifiedCentered,
    flexWrap: 'wrap',
    columnGap: 4 * PADDING_INCREMENT,
    rowGap: PADDING_INCREMENT,
  },
  row: {
    ...Layout.rowRowSpaceBetween,
    minWidth: 140,
    gap: PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT / 2,
    borderBottomWidth: 1,
    borderBottomColor: COLORS.LIGHT_GRAY,
  },
  result: { fontWeight: 'bold' },
  rule: { width: 48, height: 1, backgroundColor: COLORS.DARK_GRAY },
  custom: { ...Layout.rowJustifiedCentered, flexWrap: 'wrap', gap: PADDING_INCREMENT },
  customResult: { fontSize: 24, fontWeight: 'bold' },
});
