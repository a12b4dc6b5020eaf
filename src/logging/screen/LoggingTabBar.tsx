/*
 * Draws the bar at the top of an open session: a button that leaves it, the page dots with the
 * running totals below them, the clock, and a thin progress line along the bottom edge. The shown
 * page comes from the store and decides two things here: the totals are hidden on the survey and
 * instructions pages, and the line follows the block pages. Leaving first sends a usage event
 * built from the store's open session, then navigates back.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { AppDispatch, RootState } from '@/app/store';
import { isDeepEqual } from '@/common/equality';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { Icon } from '@/common/kit/pictures/Icon';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { type LoggingPage, selectLoggingPage, selectOpenSession } from '@/logging/openSession';
import { generateSessionEventPayload } from '@/logging/sessionEventPayload';
import { ProgressBubbles } from './ProgressBubbles';
import { SessionStatusBar } from './SessionStatusBar';
import { SessionTimer } from './SessionTimer';
import { selectTotals } from './totals';

export const TAB_BAR_HEIGHT = 80;

/** The way out, how far the session has come, and its clock. */
export function LoggingTabBar({ sessionId }: { sessionId: number }) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const page = useAppSelector(selectLoggingPage);

  function minimize() {
    // Tracking looks up the open session in the store at the moment of the call, so it comes
    // before the navigation.
    dispatch(trackSessionClosed());
    navigation.goBack();
  }

  return (
    <View style={styles.bar}>
      <Pressable role="button" aria-label="Back to the calendar" onPress={minimize} style={styles.minimize}>
        <Icon name="chevron-down" size={32} color={COLORS.FOREGROUND} />
      </Pressable>
      <View style={styles.middle}>
        <ProgressBubbles sessionId={sessionId} />
        {page !== 'survey' && page !== 'instructions' && <SessionStatusBar />}
      </View>
      <View style={styles.clock}>
        <SessionTimer sessionId={sessionId} />
      </View>
      <CompletedBlockIndicator page={page} />
    </View>
  );
}

/**
 * A thunk, so that the session and its blocks are read when the button is pressed and the bar
 * needn't subscribe to them. Without an open session no event is sent.
 */
const trackSessionClosed = () => (_dispatch: AppDispatch, getState: () => RootState) => {
  const session = selectOpenSession(getState());
  if (!session) return;
  const payload = generateSessionEventPayload(session, getState().training);
  EventTrackingService.track(SEGMENT_EVENTS.SessionClosed.key, payload);
};

/** How much of a block is done: of the one that is shown, or else the last one that was. */
function CompletedBlockIndicator({ page }: { page?: LoggingPage }) {
  const [blockId, setBlockId] = useState<number>();
  // Setting state while rendering makes React render again at once with the new id, before
  // anything is painted. Survey, instructions and end aren't numbers, so they leave the last block
  // in place.
  if (typeof page === 'number' && page !== blockId) setBlockId(page);
  // Before a block has been shown, the fallback of 0 out of 1 gives an empty line without dividing
  // by zero. The fallback is a new object on each run, hence the deep comparison: by reference it
  // would render after every change in the store.
  const { completedSets, totalSets } = useAppSelector(
    (state) => selectTotals(state).blocks[blockId ?? 0] ?? { completedSets: 0, totalSets: 1 },
    isDeepEqual,
  );
  // With 3 of 8 sets done, 37.5 is rounded and the line is 38% wide.
  return <View style={[styles.done, { width: `${Math.round((100 * completedSets) / totalSets)}%` }]} />;
}

const styles = StyleSheet.create({
  bar: {
    height: TAB_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'stretch',
    borderBottomWidth: 2,
    borderBottomColor: COLORS.LIGHT_GRAY,
    backgroundColor: COLORS.WHITE,
  },
  minimize: { width: 52, alignItems: 'center', justifyContent: 'center' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: PADDING_INCREMENT / 2 },
  clock: { width: 60, alignItems: 'center', justifyContent: 'center' },
  done: { position: 'absolute', left: 0, bottom: -1, height: 3, backgroundColor: COLORS.GREEN },
});
