import { NotInThisVersion } from '@/common/NotInThisVersion';

export function FeaturesAdmin() {
  return <NotInThisVersion title="FEATURE FLAGS" />;
}
