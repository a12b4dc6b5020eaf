import { useLayoutEffect, useState } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { formatDate } from '@/common/time';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { setVisibleDate } from '@/core/ui';
import { usePaging } from '@/platform/usePaging';
import { DateTabBarWeek } from './DateTabBarWeek';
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
  const selectedDay = useAppSelector(({ ui }) => formatDate(ui.trainingView.selectedDate));

  const [nearest, setNearest] = useState(weekOffset);
  const [drawnFor, setDrawnFor] = useState(weekOffset);
  if (drawnFor !== weekOffset) {
    // A jump: its weeks must be there before the strip arrives.
    setDrawnFor(weekOffset);
    setNearest(weekOffset);
  }

  const getOffset = (x: number) => weeks.first + Math.round(x / width);

  const { moveTo, scrollViewProps } = usePaging((x) => {
    const offset = getOffset(x);
    if (offset !== weekOffset) dispatch(setVisibleDate(offset, weeks.getWeek(offset)[MIDDLE_OF_WEEK].date));
  });

  const place = (weekOffset - weeks.first) * width;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the strip moves with its week only
  useLayoutEffect(() => moveTo(place, false), [place]);

  const drawn = [nearest - 1, nearest, nearest + 1].filter(
    (offset) => offset >= weeks.first && offset <= weeks.last,
  );
  return (
    <ScrollView
      {...scrollViewProps}
      aria-label="Weeks"
      contentOffset={{ x: place, y: 0 }}
      onScroll={({ nativeEvent }) => setNearest(getOffset(nativeEvent.contentOffset.x))}
      showsHorizontalScrollIndicator={false}
      style={{ flexGrow: 0 }}
    >
      <View style={{ width: (drawn[0] - weeks.first) * width }} />
      {drawn.map((offset) => (
        <DateTabBarWeek
          key={offset}
          days={weeks.getWeek(offset)}
          weekIndex={offset}
          width={width}
          selectedDay={selectedDay}
          isInView={offset === weekOffset}
        />
      ))}
      <View style={{ width: (weeks.last - drawn[drawn.length - 1]) * width }} />
    </ScrollView>
  );
}
