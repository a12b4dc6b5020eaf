import type { Result, Row } from './row';

declare global {
  /** The page's own time when it first shows a text. */
  var whenShown: (text: string) => Promise<number>;
  /** Between two frames, in milliseconds, since the measurement began. */
  var longestFrame: number;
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
