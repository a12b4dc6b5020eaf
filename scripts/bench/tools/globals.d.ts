import type { Result, Row } from './row';

declare global {
  /** When the control of this measurement was pressed, by the page's own clock. */
  var pressedAt: number | undefined;
  /** Since the measurement began: the milliseconds between two frames, and how often something has scrolled. */
  var motion: { longestFrame: number; scrolls: number };
  /** Whether the system was asked for its sheet to share with. */
  var isSheetOpen: boolean;
  /** The longest time in which the page answered nobody, in milliseconds, once the measurement is over. */
  var standstill: Promise<number>;
  /** From the press of a key until its letter shows, in milliseconds. */
  var letterDrawn: Promise<number>;
  /** On the page of the benchmark's modules: all rows whose files match. */
  var measureModules: (files: string) => Promise<Result[]>;
  /** On the page that takes the app's place: fills what the app has stored of training. */
  var storeTraining: (training: { weeks: number; athletes?: number[] }) => Promise<void>;

  namespace NodeJS {
    interface Require {
      /** The bundler's: all modules of a folder. */
      context: (
        folder: string,
        isDeep: boolean,
        files: RegExp,
      ) => { keys: () => string[]; (file: string): { default: Row<unknown, undefined> } };
    }
  }
}
