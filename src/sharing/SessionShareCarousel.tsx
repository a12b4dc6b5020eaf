import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function SessionShareCarousel() {
  return <NotInThisVersion title="SHARE" />;
}
