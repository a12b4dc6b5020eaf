import { formatDate } from '@/common/time';
import type { TrainingWeekDay } from '@/common/weeks';
import { InertView } from '@/platform/InertView';
import { DateTabBarDay } from './DateTabBarDay';
import { LazyPage } from './LazyPage';

type DateTabBarWeekProps = {
  days: TrainingWeekDay[];
  weekIndex: number;
  width: number;
  /** Room for the weeks before it that are not drawn. */
  gap: number;
  /** "YYYY-MM-DD" */
  selectedDay: string;
  isInView: boolean;
  /** May come into view with the next swipe. */
  isNear: boolean;
};

export function DateTabBarWeek({
  days,
  weekIndex,
  width,
  gap,
  selectedDay,
  isInView,
  isNear,
}: DateTabBarWeekProps) {
  return (
    <InertView
      isInert={!isInView}
      role="tablist"
      aria-label="Days of the week"
      style={{ width, marginLeft: gap, flexDirection: 'row' }}
    >
      <LazyPage isOpen={isInView} isNear={isNear}>
        {days.map((day) => (
          <DateTabBarDay
            key={formatDate(day.date)}
            day={day}
            weekIndex={weekIndex}
            isSelectedDay={formatDate(day.date) === selectedDay}
          />
        ))}
      </LazyPage>
    </InertView>
  );
}
