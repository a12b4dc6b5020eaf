import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function YearInReviewCarousel() {
  return <NotInThisVersion title="YEAR IN REVIEW" />;
}
