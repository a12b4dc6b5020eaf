import { type Ref, useState } from 'react';
import { FlatList, type FlatListProps } from 'react-native';
import { ITEM_HEIGHT, rowListProps } from './rowListProps';

type SearchedListProps<Item> = FlatListProps<Item> & { ref?: Ref<FlatList<Item>> };

const getItemLayout = (_items: unknown, index: number) => ({
  length: ITEM_HEIGHT,
  offset: ITEM_HEIGHT * index,
  index,
});

/**
 * A flat list of exercises or circuits, which changes while somebody types. Rows out of view would hold up the next
 * letter: they wait until somebody reaches for the list.
 */
export function SearchedList<Item extends { id: number }>(props: SearchedListProps<Item>) {
  const [isReachedFor, setIsReachedFor] = useState(false);
  const reach = () => setIsReachedFor(true);
  return (
    <FlatList
      {...rowListProps}
      {...props}
      initialNumToRender={8}
      maxToRenderPerBatch={2}
      windowSize={isReachedFor ? 3 : 1}
      onTouchStart={reach}
      onScroll={reach}
      getItemLayout={getItemLayout}
    />
  );
}
