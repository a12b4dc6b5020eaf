import { loadFeaturesForUser } from '@/account/loadFeaturesForUser';
import { BaseRectifier } from './BaseRectifier';

/** Asks for the user's feature flags whenever the app comes back. */
export class FeaturesRectifier extends BaseRectifier {
  protected override changed() {}

  protected override foregrounded() {
    const { id } = this.getState().user;
    if (id) this.load(loadFeaturesForUser(id));
  }
}
