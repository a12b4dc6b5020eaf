import { NotInThisVersion } from '@/common/NotInThisVersion';

export function PostSessionSummary() {
  return <NotInThisVersion title="SESSION SUMMARY" />;
}
