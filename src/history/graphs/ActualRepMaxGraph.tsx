/*
 * Draws the trend of the heaviest weights for one count of reps, which a picker in the card's
 * header changes. ActualRepMaxGraph holds the chosen count and the date range, works out which
 * counts can be chosen, and passes the points of one to TrendCard.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { OptionSheet } from '@/common/kit/fields/OptionSheet';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { HistoryStyles } from '@/history/HistoryStyles';
import { TouchArea } from '@/platform/touch/TouchArea';
import { TrendCard } from './TrendCard';
import type { DateRange, RepMaxPoint } from './trend';

/** The heaviest weights for a count of repetitions. */
export function ActualRepMaxGraph({ pointsByReps }: { pointsByReps: Map<number, RepMaxPoint[]> }) {
  // A count needs two points to make a line. With two points for 5 reps and one for 20, the
  // options are just [5]. The comparison is needed as a plain sort goes by text and would put 10
  // before 5.
  const options = [...pointsByReps.keys()]
    .filter((reps) => (pointsByReps.get(reps)?.length ?? 0) > 1)
    .sort((a, b) => a - b);
  // Undefined until something is picked; meanwhile the lowest option is used, or 1 if there is
  // none.
  const [chosen, setChosen] = useState<number>();
  const [range, setRange] = useState<DateRange>('ALL');
  // The chosen count of reps may have lost its points since, when a set was corrected.
  const reps = chosen && options.includes(chosen) ? chosen : (options[0] ?? 1);

  function choose(next: number) {
    setChosen(next);
    // A period picked for the former count isn't carried over to the new one.
    setRange('ALL');
  }
  // Without options the card gets an empty list, even if 1 rep has a single point, and shows its
  // placeholder.
  return (
    <TrendCard
      name={`${reps}-rep max`}
      header={
        <View style={styles.header}>
          <Paragraph role="heading" style={HistoryStyles.cardTitle}>
            Actual Rep Max
          </Paragraph>
          <RepPicker reps={reps} options={options} onSelect={choose} />
        </View>
      }
      points={options.length > 0 ? (pointsByReps.get(reps) ?? []) : []}
      range={range}
      setRange={setRange}
    />
  );
}

type RepPickerProps = { reps: number; options: number[]; onSelect: (reps: number) => void };

function RepPicker({ reps, options, onSelect }: RepPickerProps) {
  const [isOpen, setIsOpen] = useState(false);
  // With nothing to choose, the button reads "1 REP" in the quiet colour, ignores presses and has
  // no sheet.
  const isDisabled = options.length === 0;
  const color = isDisabled ? QUIET_TEXT_COLOR : COLORS.BLUE;
  return (
    <>
      <TouchArea
        aria-label={`Repetitions: ${reps}`}
        disabled={isDisabled}
        onPress={() => setIsOpen(true)}
        style={Layout.rowJustifiedCentered}
      >
        <Paragraph maxFontSizeMultiplier={1.5} style={[styles.reps, { color }]}>
          {reps === 1 ? '1 REP' : `${reps} REPS`}
        </Paragraph>
        <Icon name="menu-down" size={20} color={color} />
      </TouchArea>
      {!isDisabled && (
        <OptionSheet
          isOpen={isOpen}
          close={() => setIsOpen(false)}
          aria-label="Repetitions"
          options={options.map((count) => ({ id: count, title: String(count) }))}
          value={reps}
          onSelect={onSelect}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  header: { ...Layout.rowRowSpaceBetween, paddingHorizontal: 2 * PADDING_INCREMENT },
  reps: { fontSize: 12, fontWeight: 'bold' },
});
