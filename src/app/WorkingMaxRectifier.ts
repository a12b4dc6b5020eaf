import { isGood } from '@/core/client';
import { console } from '@/core/logger';
import { getWorkingMaxes } from '@/history/api';
import { workingMaxesLoaded } from '@/history/workingMaxes';
import { BaseRectifier } from './BaseRectifier';

/** Loads the working maxes of whoever signs in. */
export class WorkingMaxRectifier extends BaseRectifier {
  private loadedFor?: number;

  protected override changed() {
    const { user } = this.getState();
    if (!user.username) {
      this.loadedFor = undefined;
    } else if (this.loadedFor !== user.id) {
      this.loadedFor = user.id;
      this.load(user.id);
    }
  }

  private async load(userId?: number) {
    try {
      const list = await getWorkingMaxes();
      if (isGood(list) && this.loadedFor === userId) this.dispatch(workingMaxesLoaded(list));
    } catch (error) {
      console.warn('The working maxes did not load', error);
    }
  }
}
