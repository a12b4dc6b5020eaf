import dayjs from 'dayjs';
import { useState } from 'react';
import { View } from 'react-native';
import { DatePicker } from '@/common/DatePicker';
import { DatePickerModal } from '@/common/DatePickerModal';
import { DateSelector, PickerStyles } from '@/common/DateSelector';
import { OptionPicker } from '@/common/OptionPicker';
import { Paragraph } from '@/common/Paragraph';
import { TertiaryButton } from '@/common/TertiaryButton';
import { useIsModalVisible } from '@/common/useIsModalVisible';
import { Section } from './Section';

const units = [
  { label: 'Weight (lb)', value: 1 },
  { label: 'Reps', value: 2 },
];

export function DateSection() {
  const [birthday, setBirthday] = useState('');
  const [day, setDay] = useState(dayjs().format('YYYY-MM-DD'));
  const [selected, setSelected] = useState('none');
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
          setSelected(day);
          closeModal();
        }}
      />
    </Section>
  );
}
