/*
 * Puts up the shared NotInThisVersion screen under the title "ADD TO CALENDAR".
 */
import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function PlaceProgram() {
  return <NotInThisVersion title="ADD TO CALENDAR" />;
}
