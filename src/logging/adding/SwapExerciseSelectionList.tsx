import { NotInThisVersion } from '@/common/kit/screens/NotInThisVersion';

export function SwapExerciseSelectionList() {
  return <NotInThisVersion title="EXERCISE SWAP" />;
}
