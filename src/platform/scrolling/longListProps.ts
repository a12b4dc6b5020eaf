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
  /** How many screens of rows a browser draws before and behind those in view: more where each row has something to load. */
  screensAround?: number;
  /** The list begins at the bottom, as a conversation does next to the field for a new message. */
  isUpward?: boolean;
  /** Stands behind the last item. */
  end: React.ReactElement;
  /** Called once when the last item comes into reach, and again only after it was out of reach or items were added. */
  onNearEnd?: () => void;
  /** Which item is the first in view. */
  onScroll?: (item: Item, index: number) => void;
  refreshControl?: React.ReactElement<RefreshControlProps>;
  'aria-label'?: string;
};
