import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { OptionPicker } from './OptionPicker';

dayjs.extend(advancedFormat);

const DAYS_EACH_WAY = 365;

const toOption = (day: dayjs.Dayjs) => ({
  value: day.format('YYYY-MM-DD'),
  label: day.locale('en').format('dddd, MMMM Do'),
});

let madeDays: ReturnType<typeof toOption>[] | undefined;

/** Made once, with the first wheel: to write 731 dates would hold up the start of the app. */
function getDays() {
  if (!madeDays) {
    const first = dayjs().subtract(DAYS_EACH_WAY, 'day');
    madeDays = Array.from({ length: 2 * DAYS_EACH_WAY + 1 }, (_, index) => toOption(first.add(index, 'day')));
  }
  return madeDays;
}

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
  const days = getDays();
  // A calendar reaches further than the wheel: its day is added, so that the wheel shows no other.
  const isFar = !days.some(({ value }) => value === selectedDate) && dayjs(selectedDate).isValid();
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
