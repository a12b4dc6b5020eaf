import { useState } from 'react';
import { OptionPicker } from '@/common/kit/fields/OptionPicker';
import { SelectSheet } from '@/common/kit/windows/SelectSheet';
import { useBusy } from '@/common/useBusy';

type SelectValueSheetProps = {
  /** What is chosen. */
  title: string;
  options: { id: number; title: string }[];
  value: number;
  close: () => void;
  save: (value: number) => Promise<unknown>;
};

/** A choice that the server has to agree to. It stays open until then: nobody logs for a plan that is changing. */
export function SelectValueSheet({ title, options, value, close, save }: SelectValueSheetProps) {
  const [selected, setSelected] = useState(value);
  const { isBusy, run } = useBusy();
  return (
    <SelectSheet
      isOpen
      aria-label={title}
      close={close}
      isBusy={isBusy}
      onSelect={() => run(() => save(selected).then(close))}
    >
      <OptionPicker
        aria-label={title}
        options={options.map((option) => ({ label: option.title, value: option.id }))}
        selectedValue={selected}
        onChange={setSelected}
      />
    </SelectSheet>
  );
}
