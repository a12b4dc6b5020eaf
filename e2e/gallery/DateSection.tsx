/*
 * Shows the kit's date and option pickers, with a line of text that prints what they have set. The
 * inline picker and the one in the window share one day, so a change in either moves both. The
 * selected date is kept apart from it and follows only when the window reports a selection;
 * closing the window otherwise leaves it as it was.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { View } from 'react-native';
import { TertiaryButton } from '../../src/common/kit/buttons/TertiaryButton';
import { DatePicker } from '../../src/common/kit/fields/DatePicker';
import { DatePickerModal } from '../../src/common/kit/fields/DatePickerModal';
import { DateSelector, PickerStyles } from '../../src/common/kit/fields/DateSelector';
import { OptionPicker } from '../../src/common/kit/fields/OptionPicker';
import { Paragraph } from '../../src/common/kit/text/Paragraph';
import { useIsModalVisible } from '../../src/common/kit/windows/useIsModalVisible';
import { Section } from './Section';

const units = [
  { label: 'Weight (lb)', value: 1 },
  { label: 'Reps', value: 2 },
];

export function DateSection() {
  const [birthday, setBirthday] = useState('');
  const [day, setDay] = useState(dayjs().format('YYYY-MM-DD'));
  const [selected, setSelected] = useState('none');
  // Printed as unit + 1, which reveals the type: the number 1 reads "2", whereas a picker that
  // handed back the string '1' would read "11".
  const [unit, setUnit] = useState(1);
  const { isModalVisible, openModal, closeModal } = useIsModalVisible();
  return (
    <Section title="Pickers">
      <Paragraph style={PickerStyles.labelText}>Date of Birth</Paragraph>
      <View style={PickerStyles.displayValueContainer}>
        <DateSelector
          aria-label="Date of Birth"
          value={birthday}
          displayValue={birthday}
          onDateChange={setBirthday}
        />
      </View>
      <DatePicker selectedDate={day} onChange={setDay} />
      <OptionPicker aria-label="Unit" options={units} selectedValue={unit} onChange={setUnit} />
      <Paragraph>
        Day {day}, selected {selected}, unit {unit + 1}
      </Paragraph>
      <TertiaryButton text="Add to calendar" onPress={openModal} />
      <DatePickerModal
        isDatePickerDisplayed={isModalVisible}
        closeDatePicker={closeModal}
        addToCalendarDate={day}
        setAddToCalendarDate={setDay}
        onSelect={() => {
          // This is the day of the last render, so one set within the same event would not be in
          // it yet.
          setSelected(day);
          closeModal();
        }}
      />
    </Section>
  );
}
