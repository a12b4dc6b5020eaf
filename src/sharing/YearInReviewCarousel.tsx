import { NotInThisVersion } from '@/common/NotInThisVersion';

export function YearInReviewCarousel() {
  return <NotInThisVersion title="YEAR IN REVIEW" />;
}
