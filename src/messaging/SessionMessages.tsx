import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';
import type { ScreenProps } from '@/common/kit/screens/screen';

/**
 * The comments on a session. Its card on the calendar shows the latest one, as of when its day was loaded: `getDay`,
 * or `getDayForAthlete`, brings a new one there.
 */
export function SessionMessages(
  _: ScreenProps<{ programWorkoutId: number; teamId: number; sessionId?: number }>,
) {
  return <NotInThisVersion title="MESSAGES" />;
}
