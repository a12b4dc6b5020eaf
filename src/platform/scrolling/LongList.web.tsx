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
/** Who is this near to the start sees what is added there. */
const FOLLOWS_WITHIN = 50;

// Who reads further on is kept in their place here, since not all browsers do it.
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

// Its only child lies at its lower edge, and scrolling counts from there. Nothing is turned over, as lists from the
// bottom up are elsewhere: browsers take many times longer to draw that.
const upwards = { ...downwards, flexDirection: 'column-reverse' } as const;

/** The first row in view, and how far it was from the start. */
class Place {
  row = 0;
  private list: HTMLElement | undefined;
  private key = '';
  private distance = 0;

  constructor(private readonly isUpward: boolean) {}

  hold(list: HTMLElement, key: string, row: number, distance: number) {
    Object.assign(this, { list, key, row, distance });
  }

  /** When something nearer to the start has grown or come. */
  keep() {
    const { list, key, isUpward } = this;
    // Behind another screen nothing has a place.
    if (!list?.clientHeight) return;
    const row = list.querySelector<HTMLElement>(`[data-row="${key}"]`);
    if (!row) return;
    const distance = isUpward ? list.clientHeight - row.offsetTop - row.offsetHeight : row.offsetTop;
    const moved = distance - this.distance;
    this.distance = distance;
    if (Math.abs(moved) < 1 || Math.abs(list.scrollTop) <= FOLLOWS_WITHIN) return;
    list.scrollTop += isUpward ? -moved : moved;
  }
}

/**
 * A long list. Who reads further on stays there when something is added at its start. Only what is in view and around
 * it is drawn, a little at a time, between two frames.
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
  const [drawn, setDrawn] = useState<Rows>({ first: 0, last: Math.ceil(FIRST_HEIGHT / rowHeight) - 1 });
  const isDrawing = useRef(false);
  const [focusedKey, setFocusedKey] = useState<string>();
  const askedAtLength = useRef(0);
  const keys = items.map(keyOf);

  const [{ heights, place, sizes }] = useState(() => {
    const heights = new RowHeights(rowHeight);
    const place = new Place(isUpward);
    const sizes = new ResizeObserver((rows) => {
      for (const { target, borderBoxSize } of rows) {
        const { blockSize } = borderBoxSize[0];
        // Behind another screen nothing has a size.
        if (blockSize > 0) heights.setHeight((target as HTMLElement).dataset.row ?? '', blockSize);
      }
      place.keep();
    });
    return { heights, place, sizes };
  });

  const follow = useEffectEvent(() => {
    const node = list.current;
    if (!node?.clientHeight || items.length === 0) return;
    const start = Math.abs(node.scrollTop);
    const next = heights.next(drawn, start, node.clientHeight, screensAround);
    if (next !== drawn && !isDrawing.current) {
      isDrawing.current = true;
      startTransition(() => setDrawn(next));
    }

    const row = heights.at(start);
    place.hold(node, keys[row], row, heights.distanceTo(row));
    onScroll?.(items[row], row);

    const isNearEnd = heights.at(start + 2 * node.clientHeight) === items.length - 1;
    if (!isNearEnd || !onNearEnd) {
      askedAtLength.current = 0;
    } else if (askedAtLength.current !== items.length) {
      askedAtLength.current = items.length;
      onNearEnd();
    }
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: only this moves what is in view.
  useLayoutEffect(() => {
    heights.setRows(keys);
    place.keep();
  }, [items]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same goes for rows of which nobody knew how high they are.
  useLayoutEffect(() => {
    for (let row = drawn.first; row <= place.row; row += 1) {
      if (!heights.isMeasured(row)) return place.keep();
    }
  }, [drawn]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: these rows are there; the next ones come in another frame.
  useEffect(() => {
    const frame = requestAnimationFrame(() => {
      isDrawing.current = false;
      follow();
    });
    return () => cancelAnimationFrame(frame);
  }, [drawn]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: there are others now, or more can be had.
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
    cells.push(<div key={row === keys.length ? 'room at the end' : `room at ${next}`} style={{ height }} />);
  }
  for (const row of rowsToDraw(drawn, keys.indexOf(focusedKey ?? ''), keys.length)) {
    leaveRoomUntil(row);
    const [id, item, before] = [keys[row], items[row], items[row - 1]];
    cells.push(<Row key={id} {...{ id, item, before, draw, sizes }} />);
    next = row + 1;
  }
  leaveRoomUntil(keys.length);
  // In the page it is read from the top down.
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
      <div style={{ flexShrink: 0 }}>
        {isUpward && end}
        {cells}
        {!isUpward && end}
      </div>
    </div>
  );
  return refreshControl ? cloneElement(refreshControl, { style: { flex: 1 } }, drawnList) : drawnList;
}

/** With the row that has the focus, and those to which the next key leads from there. */
function rowsToDraw({ first, last }: Rows, focused: number, count: number) {
  const rows = new Set(focused < 0 ? [] : [focused - 1, focused, focused + 1]);
  for (let row = first; row <= last; row += 1) rows.add(row);
  return [...rows].filter((row) => row >= 0 && row < count).sort((one, other) => one - other);
}

type RowProps<Item> = Pick<LongListProps<Item>, 'draw'> & {
  id: string;
  item: Item;
  before: Item | undefined;
  sizes: ResizeObserver;
};

function PlainRow<Item>({ id, item, before, draw, sizes }: RowProps<Item>) {
  const measure = (row: HTMLDivElement) => {
    sizes.observe(row);
    return () => sizes.unobserve(row);
  };
  return (
    <div ref={measure} data-row={id}>
      {draw(item, before)}
    </div>
  );
}

const Row = memo(PlainRow) as typeof PlainRow;
