import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';
import type { ScreenProps } from '@/common/kit/screens/screen';

/** The conversation with a person. */
export function DirectMessage(_: ScreenProps<{ userId: number; teamId?: number }>) {
  return <NotInThisVersion title="MESSAGES" />;
}
