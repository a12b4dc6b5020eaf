import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';
import type { ScreenProps } from '@/common/kit/screens/screen';

/** The channel of a team or program. */
export function TeamChannel(_: ScreenProps<{ teamId: number }>) {
  return <NotInThisVersion title="MESSAGES" />;
}
