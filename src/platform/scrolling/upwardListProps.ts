export type UpwardListHandle = { scrollToStart: () => void };

export type UpwardListProps<Item> = {
  ref?: React.Ref<UpwardListHandle>;
  /** The lowest first. */
  items: Item[];
  /** Keeps a row in its place when its item changes. */
  keyOf: (item: Item) => string;
  /** Always the same function, like those below: a row whose item has not changed is not drawn again. */
  draw: (item: Item, below: Item | undefined) => React.ReactElement;
  /** Stands above the last item. */
  end: React.ReactElement;
  /** The last item comes into reach: once for each length of the list. */
  onNearEnd?: () => void;
  /** Which item is the lowest in view. */
  onScroll: (item: Item, index: number) => void;
  'aria-label': string;
};
