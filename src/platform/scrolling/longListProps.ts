import type { RefreshControlProps } from './RefreshControl';

export type LongListHandle = { scrollToStart: () => void };

export type LongListProps<Item> = {
  ref?: React.Ref<LongListHandle>;
  /** The first one stands at the top, in an upward list at the bottom. */
  items: Item[];
  /** Keeps a row in its place when its item changes. */
  keyOf: (item: Item) => string;
  /** Always the same function: a row whose item has not changed is not drawn again. */
  draw: (item: Item, before: Item | undefined) => React.ReactElement;
  /** About how high most rows are. */
  rowHeight: number;
  /** How many before and behind the one in view a browser draws: more where each row has something to load. */
  screensAround?: number;
  /** From the bottom up, next to where one writes. */
  isUpward?: boolean;
  /** Stands behind the last item. */
  end: React.ReactElement;
  /** The last item comes into reach: once, until it is out of reach or something is added. */
  onNearEnd?: () => void;
  /** Which item is the first in view. */
  onScroll?: (item: Item, index: number) => void;
  refreshControl?: React.ReactElement<RefreshControlProps>;
  'aria-label'?: string;
};
