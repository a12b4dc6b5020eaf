// biome-ignore lint/suspicious/noExplicitAny: sender and listener agree on the details of each event
type Listener = (...details: any[]) => void;

class EventEmitter {
  private readonly listeners = new Map<string, Set<{ hear: Listener }>>();

  addListener(event: string, listener: Listener) {
    const subscription = { hear: listener };
    const listeners = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, listeners.add(subscription));
    return { remove: () => void listeners.delete(subscription) };
  }

  emit(event: string, ...details: unknown[]) {
    for (const { hear } of [...(this.listeners.get(event) ?? [])]) {
      hear(...details);
    }
  }
}

/** The app-wide event bus: tells screens that something happened; they reload their own data. */
export class Megaphone {
  private static only?: Megaphone;
  private readonly emitter = new EventEmitter();

  constructor() {
    if (Megaphone.only) throw 'This is a singleton class, please call getInstance()';
    Megaphone.only = this;
  }

  static getInstance() {
    return (Megaphone.only ?? new Megaphone()).emitter;
  }
}
