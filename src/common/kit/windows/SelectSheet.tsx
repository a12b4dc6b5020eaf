import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { Backdrop } from './Backdrop';

type SelectSheetProps = {
  isOpen: boolean;
  /** What is chosen, for screen readers. */
  'aria-label': string;
  close: () => void;
  /** A tap beside the sheet: it calls the choice off, unless something else is said here. */
  onPressBeside?: () => void;
  onSelect: () => void;
  /** What its button says. */
  buttonText?: string;
  /** The choice is being carried out, and can't be called off any more. */
  isBusy?: boolean;
  /** The wheel or list to choose from. */
  children: React.ReactNode;
};

/** Slides up with something to choose from, and with "Cancel" and a button to confirm it above. */
export function SelectSheet({
  isOpen,
  'aria-label': label,
  close,
  onPressBeside = close,
  onSelect,
  buttonText = 'Select',
  isBusy = false,
  children,
}: SelectSheetProps) {
  return (
    <SlidingModal visible={isOpen} aria-label={label} onRequestClose={close}>
      <Backdrop onPress={onPressBeside} />
      <View style={styles.sheet}>
        <View style={styles.actions}>
          {isBusy ? <View /> : <SecondaryButton text="Cancel" onPress={close} style={styles.cancel} />}
          <SecondaryButton text={buttonText} showActivity={isBusy} onPress={onSelect} style={styles.select} />
        </View>
        <SafeAreaView edges={['bottom']} style={styles.wheel}>
          {children}
        </SafeAreaView>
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
