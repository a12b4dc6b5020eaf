import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';
import type { ScreenProps } from '@/common/kit/screens/screen';

export function SessionShareCarousel(_: ScreenProps<{ sessionId: number }>) {
  return <NotInThisVersion title="SHARE" />;
}
