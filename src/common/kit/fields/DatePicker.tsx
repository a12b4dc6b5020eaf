import { isDay } from '@/common/age';
import { formatDay } from '@/common/dates';
import { COLORS } from '@/common/kit/look/theme';
import { QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { addDays, getToday } from '@/common/weeks';
import { OptionPicker } from './OptionPicker';

const DAYS_EACH_WAY = 365;

const toOption = (day: string) => ({ value: day, label: formatDay(day, 'planned') });

let madeDays: ReturnType<typeof toOption>[] | undefined;

/** Made once, with the first wheel: to write 731 dates would hold up the start of the app. */
function getDays() {
  if (!madeDays) {
    const first = addDays(getToday(), -DAYS_EACH_WAY);
    madeDays = Array.from({ length: 2 * DAYS_EACH_WAY + 1 }, (_, index) => toOption(addDays(first, index)));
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
  const today = getToday();
  const days = getDays();
  // A calendar reaches further than the wheel: its day is added, so that the wheel shows no other.
  const isFar = !days.some(({ value }) => value === selectedDate) && isDay(selectedDate);
  const shown = isFar ? [...days, toOption(selectedDate)].sort(byDate) : days;
  return (
    <OptionPicker
      aria-label="Date"
      options={shown.map(({ value, label }) => ({
        value,
        label: value === today ? `Today, ${formatDay(today, 'plannedToday')}` : label,
        color: value === selectedDate ? COLORS.BLACK : QUIET_TEXT_COLOR,
      }))}
      selectedValue={selectedDate}
      onChange={onChange}
    />
  );
}

const byDate = (a: { value: string }, b: { value: string }) => a.value.localeCompare(b.value);
