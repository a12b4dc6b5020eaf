import {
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
import { RowHeights, type Rows } from './rowHeights';
import type { UpwardListProps } from './upwardListProps';

/** About what a phone shows. */
const FIRST_ROWS: Rows = { first: 0, last: 6 };
/** Who is this near to the start sees what is added there. */
const FOLLOWS_WITHIN = 50;

// Its only child lies at its lower edge, and scrolling counts from there. Nothing is turned over, as lists from the
// bottom up are elsewhere: browsers take many times longer to draw that. Who reads further up is kept in their place
// here, since not all browsers do it.
const upwards = {
  display: 'flex',
  flexDirection: 'column-reverse',
  flex: 1,
  minHeight: 0,
  position: 'relative',
  overflowY: 'auto',
  overflowAnchor: 'none',
} as const;

/**
 * A long list from the bottom up, next to where one writes. Who reads further up stays there when something is added.
 * Only what is in view and around it is drawn, a few rows at a time, between two frames.
 */
export function UpwardList<Item>({
  ref,
  items,
  keyOf,
  draw,
  end,
  onNearEnd,
  onScroll,
  ...props
}: UpwardListProps<Item>) {
  const list = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState(FIRST_ROWS);
  const isDrawing = useRef(false);
  const [focusedKey, setFocusedKey] = useState<string>();
  /** The lowest row in view, and how far it was from the start. */
  const held = useRef({ key: '', row: 0, distance: 0 });
  const askedAtLength = useRef(0);
  const keys = items.map(keyOf);

  const [{ heights, sizes }] = useState(() => {
    const heights = new RowHeights();
    const sizes = new ResizeObserver((rows) => {
      for (const { target, borderBoxSize } of rows) {
        const { blockSize } = borderBoxSize[0];
        // Behind another screen nothing has a size.
        if (blockSize > 0) heights.setHeight((target as HTMLElement).dataset.row ?? '', blockSize);
      }
    });
    return { heights, sizes };
  });

  const follow = useEffectEvent(() => {
    const node = list.current;
    if (!node?.clientHeight || items.length === 0) return;
    const start = -node.scrollTop;
    const next = heights.next(drawn, start, node.clientHeight);
    if (next !== drawn && !isDrawing.current) {
      isDrawing.current = true;
      startTransition(() => setDrawn(next));
    }

    const row = heights.at(start);
    held.current = { key: keys[row], row, distance: heights.distanceTo(row) };
    onScroll(items[row], row);

    const isNearEnd = heights.at(start + 2 * node.clientHeight) === items.length - 1;
    if (!isNearEnd || !onNearEnd || askedAtLength.current === items.length) return;
    askedAtLength.current = items.length;
    onNearEnd();
  });

  function keepPlace() {
    const node = list.current;
    const row = node?.querySelector<HTMLElement>(`[data-row="${held.current.key}"]`);
    if (!node || !row) return;
    const moved = node.clientHeight - row.offsetTop - row.offsetHeight - held.current.distance;
    held.current.distance += moved;
    if (Math.abs(moved) >= 1 && node.scrollTop < -FOLLOWS_WITHIN) node.scrollTop -= moved;
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: only this moves what is in view.
  useLayoutEffect(() => {
    heights.setRows(keys);
    keepPlace();
  }, [items]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same goes for rows of which nobody knew how high they are.
  useLayoutEffect(() => {
    for (let row = drawn.first; row <= held.current.row; row += 1) {
      if (!heights.isMeasured(row)) return keepPlace();
    }
  }, [drawn]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: these rows are there, and the next ones may come.
  useEffect(() => {
    isDrawing.current = false;
    follow();
  }, [drawn]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: there are others now.
  useEffect(() => follow(), [items]);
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

  // From the start on, and so in the page the other way round: it is read from the top down.
  const cells: React.ReactElement[] = [];
  let next = 0;
  function leaveRoomUntil(row: number) {
    if (row <= next) return;
    const height = heights.sum(keys, next, row);
    cells.unshift(
      <div key={row === keys.length ? 'room at the end' : `room at ${next}`} style={{ height }} />,
    );
  }
  for (const row of rowsToDraw(drawn, keys.indexOf(focusedKey ?? ''), keys.length)) {
    leaveRoomUntil(row);
    const [id, item, below] = [keys[row], items[row], items[row - 1]];
    cells.unshift(<Row key={id} {...{ id, item, below, draw, sizes }} />);
    next = row + 1;
  }
  leaveRoomUntil(keys.length);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only notes where the focus is.
    <div
      {...props}
      ref={list}
      style={upwards}
      onFocus={({ target }) => setFocusedKey(target.closest<HTMLElement>('[data-row]')?.dataset.row)}
      onBlur={() => setFocusedKey(undefined)}
    >
      <div style={{ flexShrink: 0 }}>
        {end}
        {cells}
      </div>
    </div>
  );
}

/** With the row that has the focus, and those to which the next key leads from there. */
function rowsToDraw({ first, last }: Rows, focused: number, count: number) {
  const rows = new Set(focused < 0 ? [] : [focused - 1, focused, focused + 1]);
  for (let row = first; row <= last; row += 1) rows.add(row);
  return [...rows].filter((row) => row >= 0 && row < count).sort((one, other) => one - other);
}

type RowProps<Item> = Pick<UpwardListProps<Item>, 'draw'> & {
  id: string;
  item: Item;
  below: Item | undefined;
  sizes: ResizeObserver;
};

function PlainRow<Item>({ id, item, below, draw, sizes }: RowProps<Item>) {
  const measure = (row: HTMLDivElement) => {
    sizes.observe(row);
    return () => sizes.unobserve(row);
  };
  return (
    <div ref={measure} data-row={id}>
      {draw(item, below)}
    </div>
  );
}

const Row = memo(PlainRow) as typeof PlainRow;
