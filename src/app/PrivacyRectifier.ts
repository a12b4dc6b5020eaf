/*
 * Follows the store and keeps the signed-in user's privacy preferences in step with the server,
 * loading them once per sign-in.
 */
import { getPrivacyPreferences } from '@/core/api';
import { isGood } from '@/core/client';
import { console } from '@/core/logger';
import { privacyPreferencesLoaded, savePreferences } from '@/core/privacyPreferences';
import { BaseRectifier } from './BaseRectifier';

/** Loads the preferences of whoever signs in, and saves each change of them. */
export class PrivacyRectifier extends BaseRectifier {
  /**
   * The user whose load was begun, even if it then failed; signing out clears it.
   */
  private loadedFor?: number;

  protected override changed() {
    const { previous } = this;
    const state = this.getState();
    this.previous = state;
    const { user, privacyPreferences } = state;

    if (!user.username) {
      this.loadedFor = undefined;
    } else if (this.loadedFor !== user.id) {
      // Set before the request, so that store changes during the wait do not start a second load.
      this.loadedFor = user.id;
      this.load(user.id);
    } else if (
      privacyPreferences !== previous.privacyPreferences &&
      BaseRectifier.diff(previous.privacyPreferences, privacyPreferences)
    ) {
      this.dispatch(savePreferences(privacyPreferences));
    }
  }

  private async load(userId?: number) {
    try {
      const preferences = await getPrivacyPreferences();
      // An answer that arrives after signing out or switching users is dropped.
      if (isGood(preferences) && this.loadedFor === userId)
        this.dispatch(privacyPreferencesLoaded(preferences));
    } catch (error) {
      console.warn('The privacy preferences did not load', error);
    }
  }
}
