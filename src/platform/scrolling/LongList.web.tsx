import {
  cloneElement,
  memo,
  startTransition,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { Keyboard } from 'react-native';
import type { LongListProps } from './longListProps';
import { RowHeights, type Rows } from './rowHeights';

/** About what a phone shows of a list. */
const FIRST_HEIGHT = 700;
/** People who are this near to the start see what is added there. */
const FOLLOWS_WITHIN = 50;

// Not all browsers keep the place of people who read further on, so it is done here.
const downwards = {
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minHeight: 0,
  position: 'relative',
  overflowY: 'auto',
  overflowAnchor: 'none',
  // A layer of its own: or some browsers paint all of it again with each movement.
  transform: 'translateZ(0)',
} as const;

// The rows lie at the lower edge of the list, and scrolling counts from there. On phones such a list is turned upside down,
// and each row back again: browsers take many times longer to draw that.
const upwards = { ...downwards, flexDirection: 'column-reverse' } as const;

/**
 * How far the drawn rows are from the start of the list, as measured on the page. `RowHeights` may say something else: it
 * guesses the heights of rows that were never drawn, and may know of changes sooner or later than the page shows them.
 */
class Places {
  private known: { row: HTMLElement; distance: number }[] = [];

  constructor(private readonly isUpward: boolean) {}

  private firstInView({ scrollTop, clientHeight }: HTMLElement) {
    const start = Math.abs(scrollTop);
    const there = this.known.filter(({ row }) => row.isConnected);
    return (
      there.find(({ distance }) => distance >= start && distance < start + clientHeight) ??
      // No row begins in view: a row that is higher than the screen fills it.
      there.findLast(({ distance }) => distance < start)
    );
  }

  /** Scrolls by what has come or gone before the first row in view since the last time. Answers which row that is. */
  keep(list: HTMLElement) {
    const { isUpward } = this;
    const distanceTo = (row: HTMLElement) =>
      isUpward ? list.clientHeight - row.offsetTop - row.offsetHeight : row.offsetTop;
    const first = this.firstInView(list);
    const moved = first ? distanceTo(first.row) - first.distance : 0;
    if (moved !== 0 && Math.abs(list.scrollTop) > FOLLOWS_WITHIN) list.scrollTop += isUpward ? -moved : moved;
    const rows = [...list.querySelectorAll<HTMLElement>('[data-row]')];
    if (isUpward) rows.reverse();
    this.known = rows.map((row) => ({ row, distance: distanceTo(row) }));
    return this.firstInView(list);
  }
}

/**
 * A long list. People who read further on keep their place when something is added at its start. Only what is in view
 * and around it is drawn, a little at a time, between two frames.
 */
export function LongList<Item>({
  ref,
  items,
  keyOf,
  draw,
  end,
  onNearEnd,
  onScroll,
  isUpward = false,
  rowHeight,
  screensAround = 1,
  refreshControl,
  ...props
}: LongListProps<Item>) {
  const list = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState<Rows & { firstKey?: string }>({
    first: 0,
    last: Math.ceil(FIRST_HEIGHT / rowHeight) - 1,
  });
  const isDrawing = useRef(false);
  const [focusedKey, setFocusedKey] = useState<string>();
  const askedAtLength = useRef(0);
  const keys = items.map(keyOf);

  const [{ heights, places }] = useState(() => ({
    heights: new RowHeights(rowHeight),
    places: new Places(isUpward),
  }));
  const keepPlace = useEffectEvent(() => {
    // While another screen hides the list it has no size, and all rows would seem to be at its start.
    if (list.current?.clientHeight) places.keep(list.current);
  });
  const [observe] = useState(() => {
    // Called when a row or a gap has changed its height: after the browser has laid out the list, and before it shows that.
    const sizes = new ResizeObserver((changed) => {
      for (const { target, borderBoxSize } of changed) {
        const { row } = (target as HTMLElement).dataset;
        const { blockSize } = borderBoxSize[0];
        if (row && blockSize > 0) heights.setHeight(row, blockSize);
      }
      keepPlace();
    });
    return (part: HTMLDivElement) => {
      sizes.observe(part);
      return () => sizes.unobserve(part);
    };
  });

  const follow = useEffectEvent(() => {
    const node = list.current;
    if (!node?.clientHeight || items.length === 0) return;
    const first = places.keep(node);
    const reckoned = first && heights.distanceTo(keys.indexOf(first.row.dataset.row ?? ''));
    const start =
      Math.abs(node.scrollTop) + (first && reckoned !== undefined ? reckoned - first.distance : 0);
    const next = heights.next(drawn, start, node.clientHeight, screensAround);
    if (next !== drawn && !isDrawing.current) {
      isDrawing.current = true;
      startTransition(() => setDrawn({ ...next, firstKey: keys[next.first] }));
    }

    const row = heights.at(start);
    onScroll?.(items[row], row);

    const isNearEnd = heights.at(start + 2 * node.clientHeight) === items.length - 1;
    if (!isNearEnd || !onNearEnd) {
      askedAtLength.current = 0;
    } else if (askedAtLength.current !== items.length) {
      askedAtLength.current = items.length;
      onNearEnd();
    }
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: only other items have other keys.
  useLayoutEffect(() => heights.setRows(keys), [items]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once rows are drawn, the next ones follow in another frame.
  useEffect(() => {
    const frame = requestAnimationFrame(() => {
      isDrawing.current = false;
      follow();
    });
    return () => cancelAnimationFrame(frame);
  }, [drawn]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the items have changed, or whether there are more to load.
  useEffect(() => follow(), [items, onNearEnd === undefined]);
  useEffect(() => {
    const node = list.current;
    const resizing = new ResizeObserver(() => follow());
    const scroll = () => follow();
    const closeKeyboard = () => Keyboard.dismiss();
    if (node) resizing.observe(node);
    node?.addEventListener('scroll', scroll, { passive: true });
    node?.addEventListener('touchmove', closeKeyboard, { passive: true });
    return () => {
      resizing.disconnect();
      node?.removeEventListener('scroll', scroll);
      node?.removeEventListener('touchmove', closeKeyboard);
    };
  }, []);
  useImperativeHandle(ref, () => ({ scrollToStart: () => void list.current?.scrollTo({ top: 0 }) }));

  const cells: React.ReactElement[] = [];
  let next = 0;
  function leaveRoomUntil(row: number) {
    if (row <= next) return;
    const height = heights.sum(keys, next, row);
    const key = row === keys.length ? 'room at the end' : `room at ${next}`;
    cells.push(<div key={key} ref={observe} style={{ height }} />);
  }
  const added = drawn.firstKey ? keys.indexOf(drawn.firstKey) - drawn.first : 0;
  for (const row of rowsToDraw(drawn, added, keys.indexOf(focusedKey ?? ''), keys.length)) {
    leaveRoomUntil(row);
    const [id, item, before] = [keys[row], items[row], items[row - 1]];
    cells.push(<Row key={id} {...{ id, item, before, draw, observe }} />);
    next = row + 1;
  }
  leaveRoomUntil(keys.length);
  // The first item of an upward list is the lowest one, and so the last one on the page.
  if (isUpward) cells.reverse();

  const drawnList = (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only notes where the focus is.
    <div
      {...props}
      ref={list}
      style={isUpward ? upwards : downwards}
      onFocus={({ target }) => setFocusedKey(target.closest<HTMLElement>('[data-row]')?.dataset.row)}
      onBlur={() => setFocusedKey(undefined)}
    >
      <div ref={observe} style={{ flexShrink: 0 }}>
        {isUpward && end}
        {cells}
        {!isUpward && end}
      </div>
    </div>
  );
  return refreshControl ? cloneElement(refreshControl, { style: { flex: 1 } }, drawnList) : drawnList;
}

/**
 * Which rows to draw: those from `first` to `last`, and the one that has the focus with its neighbours, to which the next
 * key may lead. When `added` rows have come before them, people at the start of the list see the new ones, and people who
 * read further on keep the old ones: both are drawn.
 */
function rowsToDraw({ first, last }: Rows, added: number, focused: number, count: number) {
  const rows = new Set(focused < 0 ? [] : [focused - 1, focused, focused + 1]);
  for (let row = first; row <= last; row += 1) rows.add(row).add(row + Math.max(0, added));
  return [...rows].filter((row) => row >= 0 && row < count).sort((one, other) => one - other);
}

type RowProps<Item> = Pick<LongListProps<Item>, 'draw'> & {
  id: string;
  item: Item;
  before: Item | undefined;
  observe: (part: HTMLDivElement) => () => void;
};

/** Rows are columns, as views are on phones: so `alignSelf` puts what they draw, such as a message, at either side. */
const column = { display: 'flex', flexDirection: 'column' } as const;

function PlainRow<Item>({ id, item, before, draw, observe }: RowProps<Item>) {
  return (
    <div ref={observe} data-row={id} style={column}>
      {draw(item, before)}
    </div>
  );
}

const Row = memo(PlainRow) as typeof PlainRow;
