import { useState } from 'react';
import { OptionPicker } from '@/common/kit/fields/OptionPicker';
import { SelectSheet } from '@/common/kit/windows/SelectSheet';
import { useBusy } from '@/common/useBusy';

type SelectValueModalProps = {
  /** What is chosen. */
  title: string;
  options: { label: string; value: number }[];
  value: number;
  close: () => void;
  save: (value: number) => Promise<unknown>;
};

/** A choice that the server has to agree to. It stays open until then: nobody logs for a plan that is changing. */
export function SelectValueModal({ title, options, value, close, save }: SelectValueModalProps) {
  const [selected, setSelected] = useState(value);
  const { isBusy, run } = useBusy();
  return (
    <SelectSheet
      isOpen
      aria-label={title}
      close={isBusy ? () => {} : close}
      isBusy={isBusy}
      onSelect={() => run(() => save(selected).then(close))}
    >
      <OptionPicker aria-label={title} options={options} selectedValue={selected} onChange={setSelected} />
    </SelectSheet>
  );
}
