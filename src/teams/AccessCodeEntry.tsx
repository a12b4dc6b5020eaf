/*
 * Shows the NotInThisVersion screen with the title ACCESS CODE.
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function AccessCodeEntry() {
  return <NotInThisVersion title="ACCESS CODE" />;
}
