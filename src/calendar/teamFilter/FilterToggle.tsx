/*
 * Draws the switch above the list that shows or hides all memberships at once. Its position is
 * derived from the hidden ids, so it also follows changes made in single rows.
 */
import { StyleSheet, View } from 'react-native';
import { Switch } from '@/common/kit/buttons/Switch';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';

type FilterToggleProps = {
  /** Ids of the memberships hidden so far. */
  filteredState: readonly number[];
  toggleOn: () => void;
  toggleOff: () => void;
};

export function FilterToggle({ filteredState, toggleOn, toggleOff }: FilterToggleProps) {
  // One hidden membership is enough to turn it off. With one of five hidden the label offers "On",
  // and a press shows all five; with none hidden it offers "Off", and a press hides them all.
  const isSomeHidden = filteredState.length > 0;
  return (
    <View style={styles.row}>
      <Paragraph style={styles.label}>{`Toggle All ${isSomeHidden ? 'On' : 'Off'}`}</Paragraph>
      <Switch
        aria-label="All teams"
        testID="FilterToggleSwitch"
        value={!isSomeHidden}
        onValueChange={isSomeHidden ? toggleOn : toggleOff}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    ...Layout.rowRowSpaceBetween,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: 1.5 * PADDING_INCREMENT,
  },
  label: { fontWeight: 'bold' },
});
