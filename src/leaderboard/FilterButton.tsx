import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { OptionSheet } from '@/common/kit/fields/OptionSheet';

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

  return (
    <>
      <PrimaryButton
        text={options[selected] ?? name}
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
