import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { OptionPicker } from './OptionPicker';
import { COLORS } from './theme';
import { QUIET_TEXT_COLOR } from './typography';

dayjs.extend(advancedFormat);

const DAYS_EACH_WAY = 365;

const toOption = (day: dayjs.Dayjs) => ({
  value: day.format('YYYY-MM-DD'),
  label: day.locale('en').format('dddd, MMMM Do'),
});

// Made once: the range stays around the day on which the app was started.
const firstDay = dayjs().subtract(DAYS_EACH_WAY, 'day');
const days = Array.from({ length: 2 * DAYS_EACH_WAY + 1 }, (_, index) =>
  toOption(firstDay.add(index, 'day')),
);
const dates = new Set(days.map(({ value }) => value));

/** A wheel of the days around today. Dates are texts like "2024-03-05", in the device's time zone. */
export function DatePicker({
  selectedDate,
  onChange,
}: {
  selectedDate: string;
  onChange: (date: string) => void;
}) {
  const today = dayjs();
  const todayDate = today.format('YYYY-MM-DD');
  // A calendar reaches further than the wheel: its day is added, so that the wheel shows no other.
  const isFar = !dates.has(selectedDate) && dayjs(selectedDate).isValid();
  const shown = isFar ? [...days, toOption(dayjs(selectedDate))].sort(byDate) : days;
  return (
    <OptionPicker
      aria-label="Date"
      options={shown.map(({ value, label }) => ({
        value,
        label: value === todayDate ? `Today, ${today.locale('en').format('MMMM Do')}` : label,
        color: value === selectedDate ? COLORS.BLACK : QUIET_TEXT_COLOR,
      }))}
      selectedValue={selectedDate}
      onChange={onChange}
    />
  );
}

const byDate = (a: { value: string }, b: { value: string }) => a.value.localeCompare(b.value);
