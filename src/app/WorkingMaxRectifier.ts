/*
 * Fetches the working maxes once per signed-in user and puts them into the store. Signing out
 * forgets the user, so the next sign-in loads again.
 */
import { isGood } from '@/core/client';
import { getWorkingMaxes } from '@/history/api';
import { workingMaxesLoaded } from '@/history/workingMaxes';
import { BaseRectifier } from './BaseRectifier';
import type { AppDispatch } from './store';

async function loadWorkingMaxes(dispatch: AppDispatch) {
  // An answer that isGood turns down leaves the store as it was.
  const list = await getWorkingMaxes();
  if (isGood(list)) dispatch(workingMaxesLoaded(list));
}

/** Loads the working maxes of whoever signs in. */
export class WorkingMaxRectifier extends BaseRectifier {
  private loadedFor?: number;

  protected override changed() {
    const { user } = this.getState();
    if (!user.username) {
      this.loadedFor = undefined;
    } else if (this.loadedFor !== user.id) {
      this.loadedFor = user.id;
      this.load(loadWorkingMaxes);
    }
  }
}
