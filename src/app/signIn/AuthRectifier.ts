import { shouldPromptForParentGuardianConsent } from '@/account/api';
import { loadFeaturesForUser } from '@/account/loadFeaturesForUser';
import type { TrainingRectifier } from '@/app/rectifiers/TrainingRectifier';
import { bringBackUnsent, getState, getStore, resetStore } from '@/app/store';
import { goToDate } from '@/calendar/weeks/calendarDates';
import { getToday } from '@/common/weeks';
import { AppReady } from '@/core/device/AppReady';
import { FEEDBACK_TYPES, setFeedback } from '@/core/feedback';
import { console } from '@/core/logger';
import { endSession } from '@/core/server/client';
import { getRequestState } from '@/core/server/requestStore';
import {
  AUTH_ACTIONS,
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
import { getAccessViaEmail } from '@/teams/api';
import { askToUpdate } from './askToUpdate';
import { loadAccount } from './loadAccount';
import { loadUserRecord } from './loadUserRecord';
import { isAccountKnown } from './nextStep';

const START_DELAY_MS = 150;
const FIRST_RETRY_MS = 5000;
const LONGEST_RETRY_MS = 60_000;

/** Keeps the user of the main store in step with the session: loads whoever signs in, clears up at sign-out. */
export class AuthRectifier {
  /** The session whose user is being loaded. */
  private fetchingFor?: SessionRecord;
  private retry?: ReturnType<typeof setTimeout>;

  constructor(private readonly training: TrainingRectifier) {
    AppReady.getInstance()
      .ready()
      .then(() => {
        getAuthStore().subscribe(() => this.changed());
        beforeSignOut(() => getStore().dispatch(unregisterDevice()));
        // All tabs of a browser write to the same storage: two users at once would get each other's data.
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
    if (session) await this.loadInUser(session, retryDelay);
    else await resetStore();
  }

  private changed() {
    const { session, wasForcedOut, wasDeleted } = getAuthState();
    if (!session) {
      resetStore();
      crashReports.setUser();
      if (wasForcedOut) getStore().dispatch(wasDeleted ? tellOfDeletion() : askToLogIn());
    } else if (!getState().user.id && this.fetchingFor !== session) {
      this.loadInUser(session);
    }
  }

  private async loadInUser(session: SessionRecord, retryDelay = FIRST_RETRY_MS) {
    this.fetchingFor = session;
    try {
      if (await this.lacksConsent(session)) return;

      const { isRefused, isTooOld, record } = await loadUserRecord(session.id);
      if (getAuthState().session === session) {
        if (isTooOld) askToUpdate();
        if (isRefused) endSession();
        else if (record) {
          await this.findInvitation(session, record);
          await this.install(record);
        } else throw new Error('The memberships did not come');
      }
    } catch (error) {
      console.warn('The user did not load', error);
      if (getAuthState().session === session) {
        // A user whose account is stored on this device goes on with that, and does not wait for word of an invitation.
        if (isAccountKnown(getState())) answerInvitation(null);
        this.tryAgainLater(session, retryDelay);
      }
    } finally {
      if (this.fetchingFor === session) this.fetchingFor = undefined;
    }
    // If the user has signed out meanwhile, what was loaded after that is removed, too.
    if (!getAuthState().session) await resetStore();
  }

  /** Whether a parent or guardian has yet to agree. The form that has signed in asks for their address. */
  private async lacksConsent(session: SessionRecord) {
    let { data } = await shouldPromptForParentGuardianConsent();
    // Asks twice before it lets anybody in: without the consent the next call would throw them out again.
    if (!data && getAuthState().consent === 'asked')
      ({ data } = await shouldPromptForParentGuardianConsent());
    if (getAuthState().session !== session) return true;
    // Without an answer the user goes on: the server itself refuses an account that lacks the consent.
    const isMissing = data?.shouldPromptForConsent ?? false;
    // Somebody who was let in before is past the form that asks for the parent's address: only a new login leads back to it.
    if (isMissing && getAuthState().consent === 'given') endSession();
    else {
      getAuthStore().dispatch({
        type: AUTH_ACTIONS.CONSENT_ANSWERED,
        consent: isMissing ? 'missing' : 'given',
        isNewUser: data?.isNewUser ?? false,
      });
    }
    return isMissing;
  }

  /** Looks for a coach's invitation. Newcomers are asked about it before all else, until they have begun the onboarding. */
  private async findInvitation(session: SessionRecord, { email = '', isCoach, ...user }: UserState) {
    if (isCoach || user.track_athlete_onboarding?.mobile_app_onboarding_flow_started_at) return;
    const { data, error } = await getAccessViaEmail(email);
    if (error) throw new Error('Nobody knows whether there is an invitation');
    if (getAuthState().session === session) answerInvitation(data.access_code || null);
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
    // The calendar stands on the day on which the app was started, and the login form may have been open overnight.
    if (!getState().user.id) dispatch(goToDate(getToday()));
    dispatch(userInitialized(user));
    const sendUnsent = async () => {
      await bringBackUnsent(user.id);
      this.training.sendUnsaved();
    };
    await Promise.all([dispatch(loadFeaturesForUser(user.id)), sendUnsent()]);
    if (!isAccountKnown(getState()) || !user.personalTeam) throw new Error('A part of it did not come');
    dispatch(loadAccount());
  }
}

const answerInvitation = (invitation: string | null) =>
  getAuthStore().dispatch({ type: AUTH_ACTIONS.INVITATION_ANSWERED, invitation });

const tellOfDeletion = () =>
  setFeedback(
    'Account Deleted',
    'This account was deleted. You can no longer log in with it.',
    FEEDBACK_TYPES.INFO,
  );

const askToLogIn = () =>
  setFeedback(
    'Please Log In Again',
    'Your session has ended. What you logged is saved and will be sent after you log in.',
    FEEDBACK_TYPES.INFO,
  );
