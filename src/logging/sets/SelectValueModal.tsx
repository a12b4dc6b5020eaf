import { useState } from 'react';
import { OptionPicker } from '@/common/kit/fields/OptionPicker';
import { SelectSheet } from '@/common/kit/windows/SelectSheet';
import { useBusy } from '@/common/useBusy';

type SelectValueModalProps = {
  /** What the choice is about, such as "Kind of value". */
  title: string;
  options: { label: string; value: number }[];
  value: number;
  close: () => void;
  /** What was chosen is also saved by a tap beside the sheet. */
  savesBeside?: boolean;
  save: (value: number) => Promise<unknown>;
};

/** A choice that the server has to agree to. It stays open until then: nobody logs for a plan that is changing. */
export function SelectValueModal({
  title,
  options,
  value,
  close,
  savesBeside = false,
  save,
}: SelectValueModalProps) {
  const [selected, setSelected] = useState(value);
  const { isBusy, run } = useBusy();
  const cancel = isBusy ? () => {} : close;
  const select = () => run(() => save(selected).then(close));
  return (
    <SelectSheet
      isOpen
      aria-label={title}
      close={cancel}
      onPressBeside={savesBeside && selected !== value ? select : cancel}
      isBusy={isBusy}
      onSelect={select}
    >
      <OptionPicker aria-label={title} options={options} selectedValue={selected} onChange={setSelected} />
    </SelectSheet>
  );
}
