import { shouldPromptForParentGuardianConsent } from '@/account/api';
import { loadFeaturesForUser } from '@/account/loadFeaturesForUser';
import type { TrainingRectifier } from '@/app/rectifiers/TrainingRectifier';
import { bringBackUnsent, getState, getStore, resetStore } from '@/app/store';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { getToday } from '@/common/weeks';
import { AppReady } from '@/core/device/AppReady';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { console } from '@/core/logger';
import { getCurrentRoute } from '@/core/navigation';
import { endSession } from '@/core/server/client';
import { getRequestState } from '@/core/server/requestStore';
import {
  beforeSignOut,
  getAuthState,
  getAuthStore,
  onSessionElsewhere,
  type SessionRecord,
} from '@/core/user/authStore';
import { type UserState, userInitialized } from '@/core/user/user';
import { unregisterDevice } from '@/notifications/device';
import { restart } from '@/platform/device/restart';
import * as crashReports from '@/platform/services/crashReports';
import { askToUpdate } from './askToUpdate';
import { findFirstRoute, isAccountKnown } from './findFirstRoute';
import { loadAccount } from './loadAccount';
import { loadUserRecord } from './loadUserRecord';

const START_DELAY_MS = 150;
const FIRST_RETRY_MS = 5000;
const LONGEST_RETRY_MS = 60_000;

/** Screens that ask for a parent's address: from any other one, the way back to them is a new login. */
const ASKING_FOR_CONSENT = ['Login', 'NewAccount'];

/** Keeps the user of the main store in step with the session: loads whoever signs in, clears up at sign-out. */
export class AuthRectifier {
  /** Whose record is on its way. */
  private fetchingFor?: SessionRecord;
  private retry?: ReturnType<typeof setTimeout>;

  constructor(private readonly training: TrainingRectifier) {
    AppReady.getInstance()
      .ready()
      .then(() => {
        getAuthStore().subscribe(() => this.changed());
        beforeSignOut(() => getStore().dispatch(unregisterDevice()));
        // All pages write to the same place: two users at once would get each other's data.
        onSessionElsewhere((isSignedIn) => {
          if (!getAuthState().session) return;
          if (isSignedIn) restart();
          else endSession();
        });
        setTimeout(() => this.init(), START_DELAY_MS);
      });
  }

  /** Loads the user at the start of the app, and when the Load screen tries again. */
  async init(retryDelay = FIRST_RETRY_MS) {
    const { session } = getAuthState();
    if (!session) {
      await resetStore();
      return;
    }
    const isPastLoading = findFirstRoute() === 'Home';
    const needsConsent = await this.loadInUser(session, retryDelay);
    if (needsConsent) {
      if (!ASKING_FOR_CONSENT.includes(getCurrentRoute()?.name ?? '')) endSession();
    } else if (isPastLoading) {
      // Otherwise the Load screen does it.
      await getStore().dispatch(loadAccount());
    }
  }

  private changed() {
    const { session, wasForcedOut } = getAuthState();
    if (!session) {
      resetStore();
      crashReports.setUser();
      if (wasForcedOut) getStore().dispatch(askToLogIn());
    } else if (!getState().user.id && this.fetchingFor !== session) {
      this.loadInUser(session);
    }
  }

  /** Says whether the account waits for the consent of a parent or guardian. */
  private async loadInUser(session: SessionRecord, retryDelay = FIRST_RETRY_MS) {
    this.fetchingFor = session;
    try {
      const { data: consent } = await shouldPromptForParentGuardianConsent();
      if (consent?.shouldPromptForConsent) return true;

      const { isRefused, isTooOld, record } = await loadUserRecord(session.id);
      if (getAuthState().session === session) {
        if (isTooOld) askToUpdate();
        if (isRefused) endSession();
        else if (record) await this.install(record);
        else throw new Error('The memberships did not come');
      }
    } catch (error) {
      console.warn('The user did not load', error);
      if (getAuthState().session === session) this.tryAgainLater(session, retryDelay);
    } finally {
      if (this.fetchingFor === session) this.fetchingFor = undefined;
    }
    // Signed out meanwhile: what came after that goes, too.
    if (!getAuthState().session) await resetStore();
    return false;
  }

  /** In a gym there is a signal here and there: nobody should have to ask for what did not come. */
  private tryAgainLater(session: SessionRecord, delay: number) {
    clearTimeout(this.retry);
    this.retry = setTimeout(() => {
      if (getAuthState().session !== session) return;
      if (getRequestState().connectivity === false) this.tryAgainLater(session, delay);
      else this.init(Math.min(2 * delay, LONGEST_RETRY_MS));
    }, delay);
  }

  private async install(user: UserState & { id: number }) {
    const { dispatch } = getStore();
    crashReports.setUser(user);
    // The login form may have been open overnight.
    if (!getState().user.id) dispatch(goToDate(getToday()));
    dispatch(userInitialized(user));
    const sendUnsent = async () => {
      await bringBackUnsent(user.id);
      this.training.sendUnsaved();
    };
    await Promise.all([dispatch(loadFeaturesForUser(user.id)), sendUnsent()]);
    if (!isAccountKnown(getState()) || !user.personalTeam) throw new Error('A part of it did not come');
  }
}

const askToLogIn = () =>
  setFeedback(
    'Please Log In Again',
    'Your session has ended. What you logged is saved and will be sent after you log in.',
    FEEDBACK_TYPES.INFO,
  );
