/*
 * Tells a sign-in, which calls for a load, from a change of the preferences, which calls for a
 * save.
 */
import type { AppDispatch } from '@/app/store';
import { getPrivacyPreferences } from '@/core/server/api';
import { privacyPreferencesLoaded, savePreferences } from '@/core/user/privacyPreferences';
import { BaseRectifier } from './BaseRectifier';

async function loadPreferences(dispatch: AppDispatch) {
  const { data: preferences } = await getPrivacyPreferences();
  if (preferences) dispatch(privacyPreferencesLoaded(preferences));
}

/** Loads the preferences of whoever signs in, and saves each change of them. */
export class PrivacyRectifier extends BaseRectifier {
  protected override changed() {
    const { previous } = this;
    const state = this.getState();
    // Replaced before anything is dispatched: a dispatch that changes the store calls this method
    // again, and with the old state still here the same difference would be found and saved twice.
    this.previous = state;
    const { user, privacyPreferences } = state;

    if (this.isNewUser(user)) {
      this.load(loadPreferences);
    } else if (
      user.username &&
      privacyPreferences !== previous.privacyPreferences &&
      BaseRectifier.diff(previous.privacyPreferences, privacyPreferences)
    ) {
      this.dispatch(savePreferences(privacyPreferences));
    }
  }
}
