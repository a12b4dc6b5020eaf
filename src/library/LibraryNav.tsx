import { NotInThisVersion } from '@/common/NotInThisVersion';

export function LibraryNav() {
  return <NotInThisVersion title="LIBRARY" />;
}
