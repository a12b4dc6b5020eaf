import type { AppDispatch, RootState } from '@/app/store';
import { HapticFeedback } from '@/common/kit/buttons/HapticFeedback';
import { setUpTimer } from '@/timers/timer';
import { trackRestChange } from '@/timers/usage';

/** Makes the rest that is set up longer or shorter, but never nothing. */
export const changeRest = (bySeconds: 15 | -15) => (dispatch: AppDispatch, getState: () => RootState) => {
  const { setup } = getState().timer;
  if (setup?.kind !== 'Rest' || setup.seconds + bySeconds <= 0) return;
  HapticFeedback.tap();
  const seconds = setup.seconds + bySeconds;
  dispatch(setUpTimer({ kind: 'Rest', seconds }));
  trackRestChange(bySeconds > 0 ? 'Incremented' : 'Decremented', seconds);
};
