import { NotInThisVersion } from '@/common/NotInThisVersion';

export function PrivacyPolicy() {
  return <NotInThisVersion title="PRIVACY POLICY" />;
}
