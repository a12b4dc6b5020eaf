import { type ComponentRef, useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Layout } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { isMotionReduced } from '@/platform/device/motion';
import { useColumnSize } from '@/platform/windows/columnSize';
import { LazyPage } from './LazyPage';
import { Pager } from './Pager';

type Route = { key: string; title: string };

type TabListViewProps<Tab extends Route> = {
  routes: readonly Tab[];
  navigationIndex: number;
  onIndexChange: (index: number) => void;
  /** Draws the page of a tab, not before it is opened. */
  renderScene: (scene: { route: Tab }) => React.ReactNode;
  /** The width of a tab as a part of the window's: tabs that don't fit scroll. Without it they share the window's width. */
  tabWidth?: number;
};

/** Pages to swipe, under tabs that name them. */
export function TabListView<Tab extends Route>({
  routes,
  navigationIndex,
  onIndexChange,
  renderScene,
  tabWidth,
}: TabListViewProps<Tab>) {
  const { width } = useColumnSize();
  const shownWidth = width * (tabWidth ?? 1 / routes.length);
  const bar = useRef<ComponentRef<typeof ScrollView>>(null);
  // A swipe may lead to a tab that is out of sight: it comes to the middle, where there is room.
  useEffect(() => {
    const x = navigationIndex * shownWidth - (width - shownWidth) / 2;
    bar.current?.scrollTo({ x, animated: !isMotionReduced() });
  }, [navigationIndex, shownWidth, width]);
  return (
    <View style={styles.screen}>
      <ScrollView
        ref={bar}
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={styles.bar}
      >
        {routes.map(({ key, title }, index) => {
          const isOpen = index === navigationIndex;
          return (
            <Pressable
              key={key}
              role="tab"
              aria-selected={isOpen}
              onPress={() => onIndexChange(index)}
              style={[styles.tab, { minWidth: shownWidth }, isOpen && styles.openTab]}
            >
              <Paragraph
                numberOfLines={1}
                maxFontSizeMultiplier={1.1}
                style={[styles.title, isOpen && styles.openTitle]}
              >
                {title}
              </Paragraph>
            </Pressable>
          );
        })}
      </ScrollView>
      <Pager
        initialPageIndex={navigationIndex}
        onPageChange={({ to }) => onIndexChange(to)}
        animated
        cardWidth={width}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      >
        {routes.map((route, index) => (
          <LazyPage key={route.key} isOpen={index === navigationIndex} isNear={false}>
            <Scene route={route} render={renderScene} />
          </LazyPage>
        ))}
      </Pager>
    </View>
  );
}

type SceneProps<Tab extends Route> = { route: Tab; render: TabListViewProps<Tab>['renderScene'] };

/** A component of its own, so that the page's content is asked for, and its code loaded, only when it is drawn. */
const Scene = <Tab extends Route>({ route, render }: SceneProps<Tab>) => render({ route });

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: COLORS.WHITE },
  bar: { flexGrow: 0, flexShrink: 0 },
  tab: {
    ...Layout.columnJustifyCenter,
    minHeight: 44,
    borderBottomWidth: 2,
    borderBottomColor: COLORS.WHITE,
  },
  openTab: { borderBottomColor: COLORS.BLUE },
  title: { paddingVertical: 6, paddingHorizontal: 2, fontSize: 14, fontWeight: 'bold' },
  openTitle: { color: COLORS.BLUE },
});
