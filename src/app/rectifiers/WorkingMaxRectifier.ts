import { reloadWorkingMaxes } from '@/history/workingMaxes';
import { BaseRectifier } from './BaseRectifier';

/** Loads the working maxes of whoever signs in. */
export class WorkingMaxRectifier extends BaseRectifier {
  protected override changed() {
    if (this.isNewUser(this.getState().user)) this.load(reloadWorkingMaxes());
  }
}
