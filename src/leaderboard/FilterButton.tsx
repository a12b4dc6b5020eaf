import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { OptionPicker } from '@/common/kit/fields/OptionPicker';
import { SelectSheet } from '@/common/kit/windows/SelectSheet';

type FilterButtonProps = {
  /** What is chosen, for screen readers. */
  name: string;
  /** Labels by key. */
  options: Record<string, string>;
  selected: string;
  onChange: (key: string) => void;
};

/** Shows the chosen option of a board's filter, and opens a wheel of all. */
export function FilterButton({ name, options, selected, onChange }: FilterButtonProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [turnedTo, setTurnedTo] = useState(selected);
  const close = () => setIsOpen(false);

  function open() {
    setTurnedTo(selected);
    setIsOpen(true);
  }
  function select() {
    close();
    onChange(turnedTo);
  }

  return (
    <>
      <PrimaryButton
        text={options[selected] ?? name}
        accessibilityHint={`Changes ${name}`}
        onPress={open}
        style={styles.button}
      />
      <SelectSheet isOpen={isOpen} aria-label={name} close={close} onSelect={select}>
        <OptionPicker
          aria-label={name}
          options={Object.entries(options).map(([value, label]) => ({ value, label }))}
          selectedValue={turnedTo}
          onChange={setTurnedTo}
        />
      </SelectSheet>
    </>
  );
}

const styles = StyleSheet.create({
  button: { marginHorizontal: 4, marginTop: 8, paddingHorizontal: 16, paddingVertical: 8 },
});
