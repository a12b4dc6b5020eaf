/*
 * Shows the chosen label with a chevron and, when pressed, opens an action sheet with all labels.
 * It holds no selection itself: a choice goes to `onSelect` as an index, and the label changes
 * only when the parent passes a new `selectedIndex`.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { launchActionSheet } from '@/common/kit/windows/launchActionSheet';
import { TouchArea } from '@/platform/touch/TouchArea';

type PeriodPickerProps = {
  /** Stands above the choices. */
  title: string;
  labels: string[];
  /**
   * Has to be a valid index into `labels`, since the text shown and the accessibility label are
   * both read from there.
   */
  selectedIndex: number;
  onSelect: (index: number) => void;
  color?: string;
  style?: StyleProp<ViewStyle>;
};

/** Names the time that figures are about, and opens the others to choose from. */
export function PeriodPicker({
  title,
  labels,
  selectedIndex,
  onSelect,
  color = COLORS.BLUE,
  style,
}: PeriodPickerProps) {
  // Each entry carries its own index, so labels that read the same still select different periods.
  // The present choice is listed too.
  const open = () =>
    launchActionSheet(
      title,
      labels.map((name, index) => ({ name, action: () => onSelect(index) })),
    );
  return (
    <TouchArea
      aria-label={`${title}: ${labels[selectedIndex]}`}
      reach={10}
      onPress={open}
      style={[styles.row, style]}
    >
      <Paragraph maxFontSizeMultiplier={1.5} style={[styles.label, { color }]}>
        {labels[selectedIndex]}
      </Paragraph>
      <Icon name="chevron-down" size={24} />
    </TouchArea>
  );
}

const styles = StyleSheet.create({
  row: Layout.rowRowSpaceBetween,
  label: { fontSize: 14, fontWeight: 'bold' },
});
