/*
 * Puts the chosen server into the request store, where `urlFormatter` looks it up for each call,
 * so a switch needs no restart.
 */
import { ALPHA_API, type ApiEnvironment, PROD_API, STAGING_API } from './builtInEnvironments';
import { ACTIONS, getRequestState, getRequestStore } from './requestStore';

/** Switches the server that the next calls go to. */
export class ConfigurationManager {
  private static only?: ConfigurationManager;

  constructor() {
    if (ConfigurationManager.only) throw 'This class is a singleton, call getInstance()';
    // The first instance registers itself, whether made here or by `getInstance`; a second `new`
    // throws.
    ConfigurationManager.only = this;
  }

  static getInstance() {
    return ConfigurationManager.only ?? new ConfigurationManager();
  }

  getConfiguration() {
    return getRequestState().configuration;
  }

  setConfiguration(config: ApiEnvironment) {
    getRequestStore().dispatch({ type: ACTIONS.SET_CONFIGURATION, config });
  }

  setAlpha() {
    this.setConfiguration(ALPHA_API);
  }

  setStaging() {
    this.setConfiguration(STAGING_API);
  }

  setProduction() {
    this.setConfiguration(PROD_API);
  }

  /**
   * `api` has to end in a slash: `urlFormatter` strips the leading one off the path and joins the
   * two.
   */
  setCustomConfiguration(api: string, liveApi: string, symbol: string | null = null) {
    this.setConfiguration({ api, liveApi, symbol });
  }
}
