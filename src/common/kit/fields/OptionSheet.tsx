import { useState } from 'react';
import { SelectSheet } from '@/common/kit/windows/SelectSheet';
import { OptionPicker } from './OptionPicker';

type OptionSheetProps<Id extends string | number> = {
  isOpen: boolean;
  close: () => void;
  /** What is chosen, for screen readers. */
  'aria-label': string;
  options: { id: Id; title: string }[];
  value: Id;
  /** Told of the choice, once it is confirmed. */
  onSelect: (value: Id) => void;
  buttonText?: string;
  testID?: string;
};

/** Slides up with a choice of one among several. */
export function OptionSheet<Id extends string | number>({
  options,
  value,
  onSelect,
  testID,
  ...sheet
}: OptionSheetProps<Id>) {
  // Each opening starts from the value that holds, not from where the wheel was left.
  const [shown, setShown] = useState(value);
  const [wasOpen, setWasOpen] = useState(sheet.isOpen);
  if (sheet.isOpen !== wasOpen) {
    setWasOpen(sheet.isOpen);
    setShown(options.some(({ id }) => id === value) ? value : options[0].id);
  }
  return (
    <SelectSheet
      {...sheet}
      onSelect={() => {
        onSelect(shown);
        sheet.close();
      }}
    >
      <OptionPicker
        aria-label={sheet['aria-label']}
        options={options.map(({ id, title }) => ({ label: title, value: id }))}
        selectedValue={shown}
        onChange={setShown}
        testID={testID}
      />
    </SelectSheet>
  );
}
