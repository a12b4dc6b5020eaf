/** The start-up gate: opens once the session and the main store are back from the device. */
export class AppReady {
  private static only?: AppReady;
  private auth = false;
  private data = false;
  private readonly gate = Promise.withResolvers<void>();

  constructor() {
    if (AppReady.only) throw 'This is a singleton class, call getInstance()';
    AppReady.only = this;
  }

  static getInstance() {
    return AppReady.only ?? new AppReady();
  }

  authLoaded() {
    this.auth = true;
    this.evaluate();
  }

  dataLoaded() {
    this.data = true;
    this.evaluate();
  }

  evaluate() {
    if (this.auth && this.data) this.gate.resolve();
  }

  ready() {
    return this.gate.promise;
  }
}
