import { type Ref, useState } from 'react';
import { FlatList, type FlatListProps } from 'react-native';
import { rowListProps, useItemHeight } from './rowListProps';

type SearchedListProps<Item> = FlatListProps<Item> & { ref?: Ref<FlatList<Item>> };

/**
 * A flat list of exercises or circuits, which changes while somebody types. Rows out of view would hold up the next
 * letter: they wait until somebody reaches for the list.
 */
export function SearchedList<Item extends { id: number }>(props: SearchedListProps<Item>) {
  const length = useItemHeight();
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
      getItemLayout={(_, index) => ({ length, offset: length * index, index })}
    />
  );
}
