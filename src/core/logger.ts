const device = globalThis.console;

/** The app's log. No token, password, reset secret or user name belongs in it. */
export const console = {
  log: (...details: unknown[]) => device.log(...details),
  warn: (...details: unknown[]) => device.warn(...details),
  error: (...details: unknown[]) => device.error(...details),
  trace: (...details: unknown[]) => device.trace(...details),
};
