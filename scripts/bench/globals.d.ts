import type { Row } from './row';

declare global {
  /** The page's own time when it first shows a text. */
  var whenShown: (text: string) => Promise<number>;
  /** Between two frames, in milliseconds, since the measurement began. */
  var longestFrame: number;
  /** On the page of the benchmark's modules. */
  var measureModules: () => Promise<Row[]>;
}
