import { NotInThisVersion } from '@/common/NotInThisVersion';

export function Marketplace() {
  return <NotInThisVersion title="FIND A COACH" />;
}
