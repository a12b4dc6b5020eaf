import { ScrollView } from 'react-native';
import { LazyPage } from '@/common/kit/screens/LazyPage';
import { usePagedScroll } from '@/common/kit/screens/usePagedScroll';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { InertView } from '@/platform/windows/InertView';
import { setVisibleDate } from './calendarDates';
import { StripDay } from './StripDay';
import type { WeekPages } from './weekRanges';

const MIDDLE_OF_WEEK = 3;

/**
 * The strip of dates above the day pages, a week a page. All weeks have their place in it, so that a swipe
 * is an ordinary scroll, but only the one under the finger and its neighbours are drawn.
 */
export function DateStrip({ weeks }: { weeks: WeekPages }) {
  const dispatch = useAppDispatch();
  const { selectedDate, visibleDate } = useAppSelector(({ calendarDates }) => calendarDates);
  const visiblePage = weeks.getPage(visibleDate);

  const { width, nearest, hasSettled, scrollViewProps } = usePagedScroll(visiblePage, (page) => {
    const days = weeks.getDays(page);
    dispatch(setVisibleDate(days.includes(selectedDate) ? selectedDate : days[MIDDLE_OF_WEEK]));
  });

  // After a jump the weeks that it came from stay, too: when the page in view is removed, a browser scrolls to another one.
  const centres = [visiblePage, nearest];
  const drawn = [...new Set(centres.flatMap((page) => [page - 1, page, page + 1]))]
    .filter((page) => page >= 0 && page < weeks.count)
    .sort((a, b) => a - b);
  return (
    <ScrollView
      {...scrollViewProps}
      aria-label="Weeks"
      style={{ flexGrow: 0 }}
      contentContainerStyle={{ width: weeks.count * width }}
    >
      {drawn.map((page, index) => (
        <StripWeek
          key={page}
          days={weeks.getDays(page)}
          width={width}
          gap={(page - (drawn[index - 1] ?? -1) - 1) * width}
          selectedDate={selectedDate}
          isInView={page === visiblePage}
          isNear={hasSettled}
        />
      ))}
    </ScrollView>
  );
}

type StripWeekProps = {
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

function StripWeek({ days, width, gap, selectedDate, isInView, isNear }: StripWeekProps) {
  return (
    <InertView
      isInert={!isInView}
      role="tablist"
      aria-label="Days of the week"
      style={{ width, marginLeft: gap, flexDirection: 'row' }}
    >
      <LazyPage isOpen={isInView} isNear={isNear}>
        {days.map((day) => (
          <StripDay key={day} date={day} isSelectedDay={day === selectedDate} />
        ))}
      </LazyPage>
    </InertView>
  );
}
