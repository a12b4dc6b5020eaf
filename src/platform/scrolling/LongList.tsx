import { useImperativeHandle, useRef, useState } from 'react';
import { FlatList, type FlatListProps, StyleSheet } from 'react-native';
import type { LongListProps } from './longListProps';

const FIRST_HEIGHT = 1200;
const HEIGHT_AT_ONCE = 300;

type InView<Item> = Parameters<NonNullable<FlatListProps<Item>['onViewableItemsChanged']>>[0];

/** A long list. People who read further on keep their place when something is added at its start. */
export function LongList<Item>({
  ref,
  items,
  keyOf,
  draw,
  end,
  onNearEnd,
  onScroll,
  isUpward,
  rowHeight,
  screensAround: _,
  ...props
}: LongListProps<Item>) {
  const list = useRef<FlatList<Item>>(null);
  useImperativeHandle(ref, () => ({
    scrollToStart: () => list.current?.scrollToOffset({ offset: 0, animated: false }),
  }));
  // Made once, with the first `onScroll`: older versions of `FlatList` accept no other listener later.
  const [tellView] = useState(() => ({ viewableItems: [first] }: InView<Item>) => {
    if (first) onScroll?.(first.item, first.index ?? 0);
  });
  return (
    <FlatList
      {...props}
      ref={list}
      inverted={isUpward}
      data={items}
      keyExtractor={keyOf}
      renderItem={({ item, index }) => draw(item, items[index - 1])}
      // A screen full at first, then a few at a time: more would hold up the finger.
      initialNumToRender={Math.ceil(FIRST_HEIGHT / rowHeight)}
      maxToRenderPerBatch={Math.max(1, Math.round(HEIGHT_AT_ONCE / rowHeight))}
      windowSize={7}
      onEndReached={onNearEnd}
      onEndReachedThreshold={1}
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
