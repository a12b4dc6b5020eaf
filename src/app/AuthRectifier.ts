import { shouldPromptForParentGuardianConsent } from '@/account/api';
import { loadFeaturesForUser } from '@/account/loadFeaturesForUser';
import { AppReady } from '@/core/AppReady';
import { getAuthState, getAuthStore, type SessionRecord } from '@/core/authStore';
import { endSession, isGood } from '@/core/client';
import { loadHasBeenSeenKeys } from '@/core/features';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { console } from '@/core/logger';
import { profilePictureInitialized, type UserState, userInitialized } from '@/core/user';
import * as crashReports from '@/platform/crashReports';
import { askToUpdate } from './askToUpdate';
import { findFirstRoute } from './findFirstRoute';
import { loadAccount } from './loadAccount';
import { loadUserRecord } from './loadUserRecord';
import { bringBackUnsent, getState, getStore, resetStore } from './store';
import type { TrainingRectifier } from './TrainingRectifier';

const START_DELAY_MS = 150;

/** Keeps the user of the main store in step with the session: loads whoever signs in, clears up at sign-out. */
export class AuthRectifier {
  private isFetching = false;

  constructor(private readonly training: TrainingRectifier) {
    AppReady.getInstance()
      .ready()
      .then(() => {
        getAuthStore().subscribe(() => this.changed());
        setTimeout(() => this.init(), START_DELAY_MS);
      });
  }

  /** Loads the user at the start of the app, and when the Load screen tries again. */
  async init() {
    const { session } = getAuthState();
    if (!session) {
      await resetStore();
      return;
    }
    const isPastLoading = findFirstRoute() === 'Home';
    const needsConsent = await this.loadInUser(session);
    // Only the login screen can ask for a parent's address.
    if (needsConsent) endSession();
    // Otherwise the Load screen does it.
    else if (isPastLoading) await getStore().dispatch(loadAccount());
  }

  private changed() {
    const { session, wasForcedOut } = getAuthState();
    if (!session) {
      resetStore();
      crashReports.setUserId('');
      if (wasForcedOut) getStore().dispatch(askToLogIn());
    } else if (!getState().user.id && !this.isFetching) {
      this.loadInUser(session);
    }
  }

  /** Says whether the account waits for the consent of a parent or guardian. */
  private async loadInUser(session: SessionRecord) {
    this.isFetching = true;
    try {
      const consent = await shouldPromptForParentGuardianConsent();
      if (isGood(consent) && consent.shouldPromptForConsent) return true;

      const { isRefused, isTooOld, record } = await loadUserRecord(session.id, getState().user);
      if (getAuthState().session === session) {
        if (isTooOld) askToUpdate();
        if (isRefused) endSession();
        else if (record) await this.install(record);
      }
    } catch (error) {
      console.warn('The user did not load', error);
    } finally {
      this.isFetching = false;
    }
    const present = getAuthState().session;
    // Signed out meanwhile: what came after that goes, too.
    if (!present) await resetStore();
    else if (present !== session) this.changed();
    return false;
  }

  private async install(user: UserState & { id: number }) {
    const { dispatch } = getStore();
    crashReports.setUserId(String(user.id));
    crashReports.setAttributes({ email: user.email ?? '' });
    dispatch(profilePictureInitialized(user.profileThumb ?? ''));
    dispatch(userInitialized(user));
    const flags = Promise.all([dispatch(loadHasBeenSeenKeys()), dispatch(loadFeaturesForUser(user.id))]);
    await bringBackUnsent(user.id);
    this.training.sendUnsaved();
    await flags;
  }
}

const askToLogIn = () =>
  setFeedback(
    'Please Log In Again',
    'Your session has ended. What you logged is saved and will be sent after you log in.',
    FEEDBACK_TYPES.INFO,
  );
