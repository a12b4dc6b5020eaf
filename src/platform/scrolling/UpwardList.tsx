import { useImperativeHandle, useRef, useState } from 'react';
import { FlatList, type FlatListProps, StyleSheet } from 'react-native';
import type { UpwardListProps } from './upwardListProps';

type InView<Item> = Parameters<NonNullable<FlatListProps<Item>['onViewableItemsChanged']>>[0];

/** A long list from the bottom up, next to where one writes. Who reads further up stays there when something is added. */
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
  const list = useRef<FlatList<Item>>(null);
  useImperativeHandle(ref, () => ({
    scrollToStart: () => list.current?.scrollToOffset({ offset: 0, animated: false }),
  }));
  // A list keeps the first listener that it is given.
  const [tellView] = useState(() => ({ viewableItems: [lowest] }: InView<Item>) => {
    if (lowest) onScroll(lowest.item, lowest.index ?? 0);
  });
  return (
    <FlatList
      {...props}
      ref={list}
      inverted
      data={items}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => draw(item, items[index - 1])}
      // A screen full at first, then a few at a time: more would hold up the finger.
      initialNumToRender={12}
      maxToRenderPerBatch={3}
      windowSize={7}
      onEndReached={onNearEnd}
      onEndReachedThreshold={0.5}
      onViewableItemsChanged={tellView}
      ListFooterComponent={end}
      maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 50 }}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      style={styles.list}
    />
  );
}

const styles = StyleSheet.create({ list: { flex: 1 } });
