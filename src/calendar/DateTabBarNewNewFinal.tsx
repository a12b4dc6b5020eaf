import { useLayoutEffect, useState } from 'react';
import { ScrollView, useWindowDimensions } from 'react-native';
import { formatDate } from '@/common/time';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { setVisibleDate } from '@/core/ui';
import { usePaging } from '@/platform/usePaging';
import { DateTabBarWeek } from './DateTabBarWeek';
import { useHasSettled } from './useHasSettled';
import type { WeekTable } from './weekRanges';

const MIDDLE_OF_WEEK = 3;

/**
 * The strip of dates above the day pages, a week a page. All weeks have their place in it, so that a swipe
 * is an ordinary scroll, but only the one under the finger and its neighbours are drawn.
 */
export function DateTabBarNewNewFinal({ weeks }: { weeks: WeekTable }) {
  const dispatch = useAppDispatch();
  const { width } = useWindowDimensions();
  const weekOffset = useAppSelector(({ ui }) => ui.trainingView.weekOffset);
  const hasSettled = useHasSettled();
  const selectedDay = useAppSelector(({ ui }) => formatDate(ui.trainingView.selectedDate));

  // The week under the finger.
  const [nearest, setNearest] = useState(weekOffset);

  const getOffset = (x: number) => weeks.first + Math.round(x / width);

  const { moveTo, scrollViewProps } = usePaging((x) => {
    const offset = getOffset(x);
    if (offset !== weekOffset) dispatch(setVisibleDate(offset, weeks.getWeek(offset)[MIDDLE_OF_WEEK].date));
  });

  const place = (weekOffset - weeks.first) * width;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the strip moves with its week only
  useLayoutEffect(() => moveTo(place, false), [place]);

  // After a jump also those it came from: a browser leaves a place whose page is gone by its own choice.
  const drawn = [...new Set([weekOffset, nearest].flatMap((week) => [week - 1, week, week + 1]))]
    .filter((offset) => offset >= weeks.first && offset <= weeks.last)
    .sort((a, b) => a - b);
  return (
    <ScrollView
      {...scrollViewProps}
      aria-label="Weeks"
      contentOffset={{ x: place, y: 0 }}
      onScroll={({ nativeEvent }) => setNearest(getOffset(nativeEvent.contentOffset.x))}
      showsHorizontalScrollIndicator={false}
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
