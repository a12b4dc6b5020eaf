import { ScrollView } from 'react-native';
import { formatDate } from '@/common/time';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { setVisibleDate } from '@/core/ui';
import { DateTabBarWeek } from './DateTabBarWeek';
import { usePagedScroll } from './usePagedScroll';
import type { WeekTable } from './weekRanges';

const MIDDLE_OF_WEEK = 3;

/**
 * The strip of dates above the day pages, a week a page. All weeks have their place in it, so that a swipe
 * is an ordinary scroll, but only the one under the finger and its neighbours are drawn.
 */
export function DateTabBarNewNewFinal({ weeks }: { weeks: WeekTable }) {
  const dispatch = useAppDispatch();
  const weekOffset = useAppSelector(({ ui }) => ui.trainingView.weekOffset);
  const selectedDay = useAppSelector(({ ui }) => formatDate(ui.trainingView.selectedDate));

  const { width, nearest, hasSettled, scrollViewProps } = usePagedScroll(weekOffset - weeks.first, (page) => {
    const offset = weeks.first + page;
    dispatch(setVisibleDate(offset, weeks.getWeek(offset)[MIDDLE_OF_WEEK].date));
  });

  // After a jump also those it came from: a browser leaves a place whose page is gone by its own choice.
  const centres = [weekOffset, weeks.first + nearest];
  const drawn = [...new Set(centres.flatMap((week) => [week - 1, week, week + 1]))]
    .filter((offset) => offset >= weeks.first && offset <= weeks.last)
    .sort((a, b) => a - b);
  return (
    <ScrollView
      {...scrollViewProps}
      aria-label="Weeks"
      style={{ flexGrow: 0 }}
      contentContainerStyle={{ width: (weeks.last - weeks.first + 1) * width }}
    >
      {drawn.map((offset, index) => (
        <DateTabBarWeek
          key={offset}
          days={weeks.getWeek(offset)}
          weekIndex={offset}
          width={width}
          gap={(offset - (drawn[index - 1] ?? weeks.first - 1) - 1) * width}
          selectedDay={selectedDay}
          isInView={offset === weekOffset}
          isNear={hasSettled}
        />
      ))}
    </ScrollView>
  );
}
