import { NotInThisVersion } from '@/common/NotInThisVersion';

export function TermsOfUse() {
  return <NotInThisVersion title="TERMS OF USE" />;
}
