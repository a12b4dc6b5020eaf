export type NativeWindow = {
  /** The navigator whose screen it is; it leaves nothing to be seen of what lies below it. */
  stack?: object;
};

/** Drawn above all windows, also above those that open later. */
export type Layer = {
  /** A layer that is not modal lets through the touches beside its content. */
  isModal: boolean;
};

/** How long a window moves. All that an app does in one go happens within this time. */
const MOVE_MS = 100;

/**
 * The windows above the app's own. Android lets each come and go as it likes. iOS opens every one from the one below
 * it, moves one at a time, and refuses the rest without a word.
 */
export class Windows {
  private shown: NativeWindow[] = [];
  private layers: Layer[] = [];
  private moving?: NativeWindow;

  constructor(
    private readonly isIos: boolean,
    private readonly onCover: (isCovered: boolean) => void,
  ) {}

  private move(window: NativeWindow, next: NativeWindow[], onEnd?: () => void) {
    const wasCovered = this.shown.length > 0;
    this.shown = next;
    if (wasCovered !== next.length > 0) this.onCover(!wasCovered);
    if (!this.isIos) return void setTimeout(() => onEnd?.());
    this.moving = window;
    setTimeout(() => {
      this.moving = undefined;
      onEnd?.();
    }, MOVE_MS);
  }

  /** `from` is the window that holds this one's place in the app; none for the app's own. */
  open(window: NativeWindow, from: NativeWindow | Layer | undefined, onShow?: () => void) {
    if (this.isIos && (this.moving || this.shown.at(-1) !== from)) return;
    this.move(window, [...this.shown, window], onShow);
  }

  /** On iOS a window that has opened others stays, and only those are closed. */
  close(window: NativeWindow, onDismiss?: () => void) {
    const place = this.shown.indexOf(window);
    if (place === -1 || this.moving) return;
    if (!this.isIos) return this.move(window, this.shown.toSpliced(place, 1));
    const isTop = place === this.shown.length - 1;
    this.move(window, this.shown.slice(0, isTop ? place : place + 1), onDismiss);
  }

  /**
   * While another window moves, a navigator waits before it opens its screen. It does not wait for the screen of another
   * navigator: then its own never opens.
   */
  openScreen(window: NativeWindow) {
    if (!this.moving) this.open(window, this.shown.at(-1));
    else if (!this.moving.stack || this.moving.stack === window.stack) {
      setTimeout(() => this.openScreen(window), MOVE_MS);
    }
  }

  /** Closes the screen with all windows above it. */
  closeScreen(window: NativeWindow) {
    const place = this.shown.indexOf(window);
    if (place === -1) return;
    if (!this.moving) this.move(window, this.shown.slice(0, place));
    else if (this.moving.stack === window.stack) setTimeout(() => this.closeScreen(window), MOVE_MS);
  }

  addLayer(layer: Layer) {
    this.layers.push(layer);
    return () => {
      this.layers = this.layers.filter((other) => other !== layer);
    };
  }

  takesTouches(window: NativeWindow | Layer | undefined) {
    if (window && 'isModal' in window && !window.isModal) return true;
    const top = this.layers.findLast(({ isModal }) => isModal) ?? this.shown.at(-1);
    return !this.moving && top === window;
  }

  isInSight(window: NativeWindow | Layer | undefined) {
    if (window && 'isModal' in window) return true;
    const place = window ? this.shown.indexOf(window) : -1;
    return !this.shown.slice(place + 1).some(({ stack }) => stack);
  }

  clear() {
    this.shown = [];
    this.layers = [];
    this.moving = undefined;
  }
}
