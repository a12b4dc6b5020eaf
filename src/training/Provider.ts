/*
 * Keeps one shared object through which a host hands its store and other services to the training
 * view. The host calls `configure` once it has them, and code that depends on them can await
 * `configured` first. The shown calendar is held apart from the services, so it can be set before
 * or after that.
 */
import { console } from '@/core/logger';

type Shown = { type: 0 | 1 | 2; readonly: boolean; id: number | null };

type Services = {
  store: { getState: () => unknown };
  threads: object;
  requestStore: object;
  actions: object;
  numbersComponents: object;
};

/** For a host that embeds the training view: holds the host's services, and whose calendar is shown. */
export default class Provider {
  private static only?: Provider;
  /**
   * Settled by the first `configure`. A later call still replaces the services, but this promise
   * stays as it is.
   */
  private readonly configuring = Promise.withResolvers<Provider>();
  private services: Partial<Services> = {};
  private context: Shown = { type: 0, readonly: false, id: null };

  constructor() {
    if (Provider.only) throw new Error('This is a singleton class, please call getInstance');
    Provider.only = this;
  }

  /**
   * Creates the instance on first use; the constructor registers it, so a direct `new` after that
   * throws.
   */
  static getInstance() {
    return Provider.only ?? new Provider();
  }

  configure(services: Services) {
    this.services = services;
    this.configuring.resolve(this);
  }

  configured() {
    return this.configuring.promise;
  }

  setAthleteContext(id: number, readonly = false) {
    this.setContext({ type: 1, readonly, id });
  }

  setTeamContext(id: number, readonly = false) {
    this.setContext({ type: 2, readonly, id });
  }

  setUserContext(id: null) {
    this.setContext({ type: 0, readonly: false, id });
  }

  setContext(context: Shown) {
    this.context = context;
  }

  getContext() {
    return this.context;
  }

  getStore() {
    return this.services.store;
  }

  getState() {
    // Before `configure` this logs and returns undefined, it does not throw: callers have to cope
    // with having no state.
    if (!this.services.store) console.error('Store not configured for Training View module');
    return this.services.store?.getState();
  }

  /**
   * Arrow functions keep `this`, so these getters also work when passed on without the instance.
   */
  getThreads = () => this.find('threads');
  getRequestStore = () => this.find('requestStore');
  getActions = () => this.find('actions');

  private find(name: keyof Services) {
    if (!this.services[name]) console.error(`The training view's Provider has no ${name}`);
    return this.services[name];
  }
}
