import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Backdrop } from '@/common/kit/windows/Backdrop';
import { SlidingModal } from '@/platform/SlidingModal';
import { DatePicker } from './DatePicker';

type DatePickerModalProps = {
  isDatePickerDisplayed: boolean;
  closeDatePicker: () => void;
  addToCalendarDate: string;
  /** Told of every turn of the wheel; the date stays there when the sheet is cancelled. */
  setAddToCalendarDate: (date: string) => void;
  onSelect: () => void;
  /** The choice is being carried out, and can't be called off any more. */
  isBusy?: boolean;
};

export function DatePickerModal(props: DatePickerModalProps) {
  // Every card of a calendar has some, and few are ever opened. Once open it stays, to slide out again.
  const [hasOpened, setHasOpened] = useState(false);
  if (props.isDatePickerDisplayed && !hasOpened) setHasOpened(true);
  return hasOpened ? <Sheet {...props} /> : null;
}

function Sheet({
  isDatePickerDisplayed,
  closeDatePicker,
  addToCalendarDate,
  setAddToCalendarDate,
  onSelect,
  isBusy = false,
}: DatePickerModalProps) {
  return (
    <SlidingModal visible={isDatePickerDisplayed} aria-label="Choose a date" onRequestClose={closeDatePicker}>
      <Backdrop onPress={closeDatePicker} />
      <View style={styles.sheet}>
        <View style={styles.actions}>
          {isBusy ? (
            <View />
          ) : (
            <SecondaryButton text="Cancel" onPress={closeDatePicker} style={styles.cancel} />
          )}
          <SecondaryButton text="Select" showActivity={isBusy} onPress={onSelect} style={styles.select} />
        </View>
        <SafeAreaView edges={['bottom']} style={styles.wheel}>
          <DatePicker selectedDate={addToCalendarDate} onChange={setAddToCalendarDate} />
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
