/*
 * Shows the NotInThisVersion screen with the title ACTIVITY.
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function Activity() {
  return <NotInThisVersion title="ACTIVITY" />;
}
