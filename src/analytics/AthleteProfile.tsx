/*
 * Shows an athlete's summary above two tabs, one for readiness and one for training statistics, in
 * a single scrolling list. `useTabs` ties the parts together: the layout of the block above the
 * tabs gives its height, scrolling gives the position, and changing tabs compares the two. The
 * same scroll position drives the header through an animated value. Pulling down marks the figures
 * as outdated and shows no spinner of its own.
 */
import { useRef, useState } from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { FeatureFlag } from '@/common/FeatureFlag';
import { COLORS } from '@/common/kit/look/theme';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import { FEATURES } from '@/core/features';
import { outdate } from '@/core/server/serverData';
import { ItemSeparator } from './ItemSeparator';
import { AthleteSummaryStats } from './profile/AthleteSummaryStats';
import { ProfileHeader } from './profile/ProfileHeader';
import { TabPage } from './profile/TabPage';
import { Tabs } from './profile/Tabs';
import { YearInReviewButton } from './profile/YearInReviewButton';
import { ReadinessTrends } from './readiness/ReadinessTrends';
import { TrainingStats } from './trainingStats/TrainingStats';

/**
 * The order counts: the index of a title is the `openTab` that its page is compared with.
 */
const TABS = ['Readiness', 'Training Stats'];

/** What the user has to show for the training, and how the body takes it. */
export function AthleteProfile() {
  const { list, offset, openTab, setOpenTab, setRoomAboveTabs, onScroll } = useTabs();
  return (
    <FullScreenView>
      <ProfileHeader offset={offset} />
      <ScrollView
        ref={list}
        stickyHeaderIndices={[1]}
        scrollEventThrottle={16}
        onScroll={onScroll}
        refreshControl={<RefreshControl refreshing={false} onRefresh={() => void outdate('Figures')} />}
        style={styles.list}
      >
        <View onLayout={({ nativeEvent }) => setRoomAboveTabs(nativeEvent.layout.height)}>
          <AthleteSummaryStats />
          <ItemSeparator />
          <FeatureFlag feature={FEATURES.YEAR_IN_REVIEW_V5}>
            <YearInReviewButton />
            <ItemSeparator />
          </FeatureFlag>
        </View>
        <Tabs titles={TABS} openTab={openTab} onChange={setOpenTab} />
        <View>
          <ItemSeparator />
          <TabPage isOpen={openTab === 0}>
            <ReadinessTrends />
          </TabPage>
          <TabPage isOpen={openTab === 1}>
            <TrainingStats />
          </TabPage>
        </View>
      </ScrollView>
    </FullScreenView>
  );
}

/** The tabs stay in sight while their content scrolls, and a new one begins right below them. */
function useTabs() {
  const list = useRef<React.ComponentRef<typeof ScrollView>>(null);
  // Height of the block above the tabs, which is also the scroll position at which they begin to
  // stick. It is 0 until the first layout.
  const roomAboveTabs = useRef(0);
  // The initializer runs once, so the header keeps the same animated value through all renders.
  const [offset] = useState(() => new Animated.Value(0));
  // Kept in a ref because it changes with each scroll event and nothing needs to render again for
  // it.
  const place = useRef(0);
  const [openTab, setTab] = useState(0);

  function setOpenTab(tab: number) {
    setTab(tab);
    // While the tabs have not reached the top, the list stays where it is. With 300 above the
    // tabs, a position of 120 is left alone, but 900 jumps to 300, where the new page starts right
    // below the tabs. Without this a short page could open far down its content.
    if (place.current <= roomAboveTabs.current) return;
    list.current?.scrollTo({ y: roomAboveTabs.current, animated: false });
  }

  return {
    list,
    offset,
    openTab,
    setOpenTab,
    // Called at each layout, so the height follows when the block above grows, for instance once
    // its figures have loaded.
    setRoomAboveTabs(height: number) {
      roomAboveTabs.current = height;
    },
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      place.current = nativeEvent.contentOffset.y;
      offset.setValue(place.current);
    },
  };
}

const styles = StyleSheet.create({ list: { backgroundColor: COLORS.BACKGROUND } });
