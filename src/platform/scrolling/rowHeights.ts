/** The first and the last row of those that are drawn. */
export type Rows = { first: number; last: number };

/** How much of a list is added in one drawing: more at once would hold up the finger. */
const HEIGHT_AT_ONCE = 200;

/** How high the rows of a long list are: as measured where they have been drawn, elsewhere as the first ones were. */
export class RowHeights {
  private readonly measured = new Map<string, number>();
  /** The row that was last asked for. The next one is mostly nearby, so distances are counted on from here. */
  private row = 0;
  /** From the start of the list to `row`. */
  private distance = 0;

  private keys: string[] = [];
  private readonly rowsAtOnce: number;

  /** `usual` is a guess: it counts for all rows that have not been measured. */
  constructor(private usual: number) {
    this.rowsAtOnce = Math.max(1, Math.round(HEIGHT_AT_ONCE / usual));
  }

  setRows(keys: string[]) {
    this.keys = keys;
    this.begin();
  }

  setHeight(key: string, height: number) {
    if (this.measured.get(key) === height) return;
    // Not searched from the start of a long list: rows are measured where somebody is reading, so near the last one.
    const row = this.keys.indexOf(key, Math.max(0, this.row - 100));
    const grown = height - this.heightOf(row);
    const isFirst = this.measured.size === 0;
    this.measured.set(key, height);
    if (isFirst) this.usual = height;
    if (isFirst || row === -1) this.begin();
    else if (row < this.row) this.distance += grown;
  }

  private begin() {
    this.row = 0;
    this.distance = 0;
  }

  private heightOf(row: number, keys = this.keys) {
    return this.measured.get(keys[row]) ?? this.usual;
  }

  /** The height of some rows. It takes the list's keys, as a list that is being drawn may not have been set yet. */
  sum(keys: string[], from: number, to: number) {
    let height = 0;
    for (let row = from; row < to; row += 1) height += this.heightOf(row, keys);
    return height;
  }

  distanceTo(row: number) {
    for (; this.row < row; this.row += 1) this.distance += this.heightOf(this.row);
    for (; this.row > row; this.row -= 1) this.distance -= this.heightOf(this.row - 1);
    return this.distance;
  }

  /** The row that lies so far from the start of the list. */
  at(distance: number) {
    let row = this.row;
    while (row > 0 && this.distanceTo(row) > distance) row -= 1;
    while (row < this.keys.length - 1 && this.distanceTo(row + 1) <= distance) row += 1;
    return row;
  }

  /**
   * What to draw next when this part of the list is in view: all of it after a jump, else a little more of what will
   * soon be in view and a little less of what was. The same object when there is nothing to change.
   */
  next(drawn: Rows, start: number, length: number, screensAround = 1): Rows {
    const inView = { first: this.at(start), last: this.at(start + length) };
    if (inView.first > drawn.last || inView.last < drawn.first) return inView;
    const around = screensAround * length;
    const end = start + length;
    const first = this.step(drawn.first, this.at(start - 2 * around), this.at(start - around));
    const last = this.step(drawn.last, this.at(end + around), this.at(end + 2 * around));
    return first === drawn.first && last === drawn.last ? drawn : { first, last };
  }

  /**
   * Moves one end of the drawn rows a little, if it has to. Rows stay until they are twice as far away as they are drawn
   * ahead: so going back and forth needs no new wait.
   */
  private step(from: number, least: number, most: number) {
    const missing = Math.min(most, Math.max(least, from)) - from;
    return from + Math.max(-this.rowsAtOnce, Math.min(this.rowsAtOnce, missing));
  }
}
