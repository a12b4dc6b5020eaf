import { InertView } from '@/platform/InertView';
import { DateTabBarDay } from './DateTabBarDay';
import { LazyPage } from './LazyPage';

type DateTabBarWeekProps = {
  /** As "YYYY-MM-DD". */
  days: string[];
  width: number;
  /** Room for the weeks before it that are not drawn. */
  gap: number;
  selectedDate: string;
  isInView: boolean;
  /** May come into view with the next swipe. */
  isNear: boolean;
};

export function DateTabBarWeek({ days, width, gap, selectedDate, isInView, isNear }: DateTabBarWeekProps) {
  return (
    <InertView
      isInert={!isInView}
      role="tablist"
      aria-label="Days of the week"
      style={{ width, marginLeft: gap, flexDirection: 'row' }}
    >
      <LazyPage isOpen={isInView} isNear={isNear}>
        {days.map((day) => (
          <DateTabBarDay key={day} date={day} isSelectedDay={day === selectedDate} />
        ))}
      </LazyPage>
    </InertView>
  );
}
