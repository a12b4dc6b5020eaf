import { NotInThisVersion } from '@/common/NotInThisVersion';

export function PlaceProgram() {
  return <NotInThisVersion title="ADD TO CALENDAR" />;
}
