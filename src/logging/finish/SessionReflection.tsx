import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function SessionReflection() {
  return <NotInThisVersion title="SESSION REFLECTION" />;
}
