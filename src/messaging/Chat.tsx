import { NotInThisVersion } from '@/common/NotInThisVersion';

export function Chat() {
  return <NotInThisVersion title="CHAT" />;
}
