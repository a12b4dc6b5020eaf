/*
 * Pairs a button with a sheet of options and holds nothing but whether the sheet is open. The
 * choice belongs to the parent, which hears of a new key through onChange and has to pass it back
 * as selected.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { OptionSheet } from '@/common/kit/fields/OptionSheet';

type FilterButtonProps = {
  /** What is chosen, for screen readers. */
  name: string;
  /**
   * The button's caption. It is not derived from the selected key, so the parent has to change
   * both together.
   */
  text: string;
  /** Labels by key. */
  options: Record<string, string>;
  selected: string;
  onChange: (key: string) => void;
};

/** A filter of a board: opens a wheel of its options. */
export function FilterButton({ name, text, options, selected, onChange }: FilterButtonProps) {
  const [isOpen, setIsOpen] = useState(false);

  // Options appear in the order of the record's keys, except that whole-number keys come first, in
  // rising order.
  return (
    <>
      <PrimaryButton
        text={text}
        accessibilityHint={`Changes ${name}`}
        onPress={() => setIsOpen(true)}
        style={styles.button}
      />
      <OptionSheet
        isOpen={isOpen}
        close={() => setIsOpen(false)}
        aria-label={name}
        options={Object.entries(options).map(([id, title]) => ({ id, title }))}
        value={selected}
        onSelect={onChange}
      />
    </>
  );
}

const styles = StyleSheet.create({
  button: { marginHorizontal: 4, marginTop: 8, paddingHorizontal: 16, paddingVertical: 8 },
});
