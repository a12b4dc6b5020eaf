import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function PostSessionSummary() {
  return <NotInThisVersion title="SESSION SUMMARY" />;
}
