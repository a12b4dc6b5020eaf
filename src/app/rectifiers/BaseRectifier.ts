import type { ThunkAction } from '@reduxjs/toolkit';
import { type AppAction, type Device, getState, getStore, type RootState } from '@/app/store';
import { AppReady } from '@/core/device/AppReady';
import { console } from '@/core/logger';
import { currentAppState, onAppStateChange } from '@/platform/device/appState';

/**
 * Watches the main store in the background and brings the rest into line with it: loads what a change calls
 * for, saves changed settings, synchronises when the app returns to the foreground.
 */
export abstract class BaseRectifier {
  protected readonly dispatch = getStore().dispatch;
  protected readonly getState = getState;
  /** The state that the next one is compared with. */
  protected previous: RootState = getState();
  private knownUserId?: number;

  constructor() {
    AppReady.getInstance()
      .ready()
      .then(() => this.start());
  }

  /** Runs after every change of the store: compare by identity first, which costs nothing. */
  protected abstract changed(): void;

  protected init() {}

  protected foregrounded() {}

  /** True once for whoever signs in. */
  protected isNewUser({ username, id }: RootState['user']) {
    const userId = username ? id : undefined;
    const isNew = userId !== undefined && userId !== this.knownUserId;
    this.knownUserId = userId;
    return isNew;
  }

  /** Some field of `a` has another value in `b`. */
  static diff(a: object, b: object) {
    return Object.entries(a).some(([key, value]) => value !== (b as Record<string, unknown>)[key]);
  }

  /** Starts a load that nobody waits for: what did not come, the screens go on without. */
  protected load(thunk: ThunkAction<Promise<unknown>, RootState, Device, AppAction>) {
    this.dispatch(thunk).catch((error) => console.warn('A load in the background failed', error));
  }

  private start() {
    getStore().subscribe(() => this.changed());
    this.previous = getState();
    let appState = currentAppState();
    onAppStateChange((next) => {
      const returns = appState === 'background' && next === 'active';
      appState = next;
      if (returns) this.foregrounded();
    });
    this.init();
  }
}
