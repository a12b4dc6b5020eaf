import { loadFeaturesForUser } from '@/account/loadFeaturesForUser';
import { console } from '@/core/logger';
import { BaseRectifier } from './BaseRectifier';

/** Asks for the user's feature flags whenever the app comes back. */
export class FeaturesRectifier extends BaseRectifier {
  protected override changed() {}

  protected override async foregrounded() {
    const { id } = this.getState().user;
    if (!id) return;
    try {
      await this.dispatch(loadFeaturesForUser(id));
    } catch (error) {
      console.warn('The feature flags did not load', error);
    }
  }
}
