import { NotInThisVersion } from '@/common/NotInThisVersion';

export function CreateTeam() {
  return <NotInThisVersion title="CREATE TEAM" />;
}
