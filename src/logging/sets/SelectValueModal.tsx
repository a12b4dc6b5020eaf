import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { OptionPicker } from '@/common/kit/fields/OptionPicker';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Backdrop } from '@/common/kit/windows/Backdrop';
import { useBusy } from '@/common/useBusy';
import { SlidingModal } from '@/platform/SlidingModal';

type SelectValueModalProps = {
  /** What is chosen. */
  title: string;
  options: { label: string; value: number }[];
  value: number;
  /** Nothing is chosen any more. */
  close: () => void;
  save: (value: number) => Promise<unknown>;
};

/** A choice that the server has to agree to: it stays open until then. */
export function SelectValueModal({ title, options, value, close, save }: SelectValueModalProps) {
  const { bottom } = useSafeAreaInsets();
  const [selected, setSelected] = useState(value);
  const { isBusy, run } = useBusy();
  const cancel = () => {
    if (!isBusy) close();
  };
  return (
    <SlidingModal visible aria-label={title} onRequestClose={cancel}>
      <Backdrop onPress={cancel} />
      <View style={styles.sheet}>
        <View style={styles.actions}>
          <SecondaryButton text="Cancel" onPress={cancel} style={styles.cancel} />
          <SecondaryButton
            text="Select"
            showActivity={isBusy}
            onPress={() => run(() => save(selected).then(close))}
            style={styles.select}
          />
        </View>
        <View style={[styles.wheel, { marginBottom: bottom }]}>
          <OptionPicker
            aria-label={title}
            options={options}
            selectedValue={selected}
            onChange={setSelected}
          />
        </View>
      </View>
    </SlidingModal>
  );
}

const styles = StyleSheet.create({
  sheet: { marginTop: 'auto', backgroundColor: COLORS.WHITE },
  actions: {
    ...Layout.rowRowSpaceBetween,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLORS.GRAY,
  },
  cancel: { marginTop: 0, fontWeight: 'normal' },
  select: { marginTop: 0 },
  wheel: { padding: PADDING_INCREMENT },
});
