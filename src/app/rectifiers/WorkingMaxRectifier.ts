import type { AppDispatch } from '@/app/store';
import { getWorkingMaxes } from '@/history/api';
import { workingMaxesLoaded } from '@/history/workingMaxes';
import { BaseRectifier } from './BaseRectifier';

async function loadWorkingMaxes(dispatch: AppDispatch) {
  const { data } = await getWorkingMaxes();
  if (data) dispatch(workingMaxesLoaded(data));
}

/** Loads the working maxes of whoever signs in. */
export class WorkingMaxRectifier extends BaseRectifier {
  protected override changed() {
    if (this.isNewUser(this.getState().user)) this.load(loadWorkingMaxes);
  }
}
