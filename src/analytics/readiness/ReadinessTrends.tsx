import { ItemSeparator } from '@/analytics/ItemSeparator';
import { BalanceCarousel } from './BalanceCarousel';
import { ReadinessTrend } from './ReadinessTrend';
import { SurveyTrendCarousel } from './SurveyTrendCarousel';

type ReadinessTrendsProps = Omit<React.ComponentProps<typeof ReadinessTrend>, 'children'>;

/** How the body takes the training: all of it, lately, and over months. */
export const ReadinessTrends = ({ rangeStart, ...athlete }: ReadinessTrendsProps) => (
  <ReadinessTrend rangeStart={rangeStart} {...athlete}>
    <ItemSeparator />
    <SurveyTrendCarousel {...athlete} />
    <ItemSeparator />
    <BalanceCarousel {...athlete} />
  </ReadinessTrend>
);
