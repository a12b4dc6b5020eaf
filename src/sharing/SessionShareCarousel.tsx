import { NotInThisVersion } from '@/common/NotInThisVersion';

export function SessionShareCarousel() {
  return <NotInThisVersion title="SHARE" />;
}
