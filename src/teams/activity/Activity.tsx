/*
 * Shows a coach the feed of logged sessions. Activity calls useActivity once and shares the
 * result: the header and the sheet change whose sessions or which day is read, Feed draws the
 * entries, and DayBar appears while a day is chosen. The chosen day lives in two places, the feed
 * and the day picker, which have to be kept in step. Whether cards are expanded is not passed down
 * from here but kept in the store, where ExpandAll reads and changes it.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { formatDay } from '@/common/dates';
import { Group } from '@/common/kit/art/Together';
import { IconButton } from '@/common/kit/buttons/IconButton';
import { Switch } from '@/common/kit/buttons/Switch';
import { DatePickerModal } from '@/common/kit/fields/DatePickerModal';
import { useDayPicker } from '@/common/kit/fields/useDayPicker';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { CalendarSvg } from '@/common/kit/pictures/CalendarSvg';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { FullScreenView } from '@/common/kit/screens/FullScreenView';
import { LoadFailed } from '@/common/kit/screens/LoadFailed';
import { RefreshControl } from '@/common/kit/screens/RefreshControl';
import { H1 } from '@/common/kit/text/H1';
import { H4 } from '@/common/kit/text/H4';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { addDays } from '@/common/weeks';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { LongList } from '@/platform/scrolling/LongList';
import { TouchArea } from '@/platform/touch/TouchArea';
import { SkipToTabs } from '@/platform/windows/SkipToTabs';
import { selectIsExpanded, setExpandAll } from '@/teams/activity/activitySlice';
import type { ActivityEntry } from '@/teams/api';
import { AudienceSheet } from './AudienceSheet';
import { CardPlaceholder } from './card/CardPlaceholder';
import { SessionActivityCard } from './card/SessionActivityCard';
import { useActivity } from './useActivity';

/** What the athletes of a coach did, the newest first. */
export function Activity() {
  // `key` is taken out because React does not hand it to a component as a prop. It is set on Feed
  // below, where a new value makes React discard the old Feed and mount a fresh one, with none of
  // the old list's state.
  const { key, ...feed } = useActivity();
  const [isChoosingAudience, setIsChoosingAudience] = useState(false);
  // A day picked in the modal goes to the feed from here. The arrows of DayBar do not pass through
  // this callback; they use stepTo.
  const dayPicker = useDayPicker((day) => {
    feed.chooseDate(day);
    return true;
  });
  // Both calls are needed: without the first the picker would keep its former day, and without the
  // second the sessions would not change.
  function stepTo(day: string) {
    // The wheel opens on the day that is shown.
    dayPicker.props.setAddToCalendarDate(day);
    feed.chooseDate(day);
  }
  // The sheet and the date modal stay mounted and are shown by their props. DayBar is mounted only
  // while `feed.date` is set, so its `day` is never empty.
  return (
    <FullScreenView>
      <View style={styles.header}>
        <IconButton
          iconKey="filter-variant"
          aria-label="Choose whose sessions"
          onPress={() => setIsChoosingAudience(true)}
          overrideButtonStyle={styles.iconButton}
          overrideIconStyle={styles.icon}
        />
        <H1 numberOfLines={2} style={styles.title}>
          {feed.title}
        </H1>
        <TouchArea reach={10} aria-label="Choose a day" onPress={dayPicker.open}>
          <CalendarSvg />
        </TouchArea>
        <TouchArea reach={8} onPress={feed.showLatest} style={styles.latest}>
          <H4 role="none" numberOfLines={1} style={styles.latestText}>
            Latest
          </H4>
        </TouchArea>
      </View>
      <Feed key={key} {...feed} />
      {feed.date && <DayBar day={feed.date} choose={stepTo} openPicker={dayPicker.open} />}
      <AudienceSheet
        isOpen={isChoosingAudience}
        close={() => setIsChoosingAudience(false)}
        choose={feed.chooseAudience}
      />
      <DatePickerModal {...dayPicker.props} />
    </FullScreenView>
  );
}

/**
 * Picks one of four views in a fixed order: failure, placeholder, empty feed, list. The props are
 * what useActivity returns without `key`, so a field added to the hook is available here without a
 * new type.
 */
function Feed({
  entries,
  error,
  date,
  isRefreshing,
  hasReachedEnd,
  hasFailedToReadOn,
  canReadOn,
  refresh,
  readOn,
}: Omit<ReturnType<typeof useActivity>, 'key'>) {
  // An error takes over the screen only while there are no entries at all. Once there are some,
  // they stay visible even if `error` is set.
  if (!entries) {
    if (error) return <LoadFailed what="Sessions" error={error} retry={refresh} />;
    return (
      <>
        <ExpandAll />
        <CardPlaceholder />
      </>
    );
  }
  // An empty array means that an answer came without sessions, unlike undefined above. This has to
  // come before the list, which would otherwise show just its footer.
  if (entries.length === 0) {
    return (
      <EmptyState
        image={<Group height={72} marker="rising" />}
        headerText="Empty Feed"
        subText="Looks like you don’t have any feed activity yet! Once you or an athlete logs a session it will appear here."
      />
    );
  }
  // With a day chosen, the end of the list is the end of that day and not of all activity.
  const end = date ? 'End of sessions logged on this day.' : 'End of activity.';
  // `onNearEnd` is left undefined while `canReadOn` is false, so scrolling near the end asks for
  // nothing then. The footer tests failure first, so a failed read shows the retry line even if
  // `hasReachedEnd` is set; the spinner is what remains when neither holds. The retry calls
  // `readOn` directly, without asking `canReadOn`.
  return (
    <>
      <ExpandAll />
      <SkipToTabs>
        <Paragraph style={styles.skip}>Skip to the tabs</Paragraph>
      </SkipToTabs>
      <LongList
        items={entries}
        keyOf={keyOfEntry}
        draw={drawEntry}
        rowHeight={350}
        screensAround={3}
        onNearEnd={canReadOn ? readOn : undefined}
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        end={
          <View style={styles.footer}>
            {hasFailedToReadOn ? (
              <TouchArea reach={12} onPress={readOn}>
                <Paragraph style={styles.retry}>Older sessions did not load. Try again</Paragraph>
              </TouchArea>
            ) : hasReachedEnd ? (
              <Paragraph style={styles.end}>{end}</Paragraph>
            ) : (
              <ActivityIndicator aria-label="Loading" color={COLORS.BLACK} />
            )}
          </View>
        }
      />
    </>
  );
}

/**
 * This and drawEntry stand outside the component, so LongList gets the same functions on each
 * render.
 */
const keyOfEntry = ({ sessionId }: ActivityEntry) => String(sessionId);

/**
 * The gap belongs to the lower of two neighbours and is left out when `before` is undefined: three
 * entries in a row get two gaps, with none above the first.
 */
const drawEntry = (entry: ActivityEntry, before: ActivityEntry | undefined) => (
  <>
    {before && <View style={styles.gap} />}
    <SessionActivityCard entry={entry} />
  </>
);

/**
 * Feed shows this above the placeholder as well as above the list, so the choice can be made
 * before any card is there.
 */
function ExpandAll() {
  const dispatch = useAppDispatch();
  const isExpanded = useAppSelector(selectIsExpanded);

  function toggle() {
    // `isExpanded` is the value of this render and does not change with the dispatch, so both
    // lines speak of the new state: switched on from false, the store and the event both get true.
    dispatch(setExpandAll(!isExpanded));
    EventTrackingService.track(SEGMENT_EVENTS.HomeExpandAllToggled.key, { expanded: !isExpanded });
  }

  return (
    <View style={styles.expandAll}>
      <Paragraph maxFontSizeMultiplier={2} style={styles.expandAllText}>
        Expand all cards
      </Paragraph>
      <Switch aria-label="Expand all cards" value={isExpanded} onValueChange={toggle} />
    </View>
  );
}

type DayBarProps = { day: string; choose: (day: string) => void; openPicker: () => void };

/** The day whose sessions are shown, and its neighbours. */
function DayBar({ day, choose, openPicker }: DayBarProps) {
  // Builds either arrow; `days` is the signed distance from the day shown. On "2024-03-05", -1
  // leads to "2024-03-04" and 1 to "2024-03-06". The labels are needed because the buttons show
  // nothing but an icon.
  const step = (icon: 'chevron-left' | 'chevron-right', label: string, days: number) => (
    <IconButton
      iconKey={icon}
      aria-label={label}
      onPress={() => choose(addDays(day, days))}
      overrideButtonStyle={styles.iconButton}
      overrideIconStyle={styles.icon}
    />
  );
  return (
    <View style={styles.dayBar}>
      {step('chevron-left', 'Day before', -1)}
      <TouchArea onPress={openPicker} style={styles.dayButton}>
        <Paragraph style={styles.day}>{formatDay(day, 'feedShort')}</Paragraph>
      </TouchArea>
      {step('chevron-right', 'Day after', 1)}
    </View>
  );
}

/**
 * Where a shared layout is spread, it comes first, so that the properties after it win.
 */
const styles = StyleSheet.create({
  header: {
    ...Layout.rowRowSpaceBetween,
    gap: 2 * PADDING_INCREMENT,
    paddingHorizontal: 12,
    paddingVertical: 2 * PADDING_INCREMENT,
  },
  iconButton: { width: 24, height: 24, margin: 0, borderWidth: 0 },
  icon: { fontSize: 24, color: COLORS.BLACK },
  title: { flex: 1, textAlign: 'center' },
  latest: {
    paddingHorizontal: PADDING_INCREMENT,
    paddingVertical: 4,
    borderRadius: 4,
    backgroundColor: COLORS.BLACK,
  },
  latestText: { color: COLORS.WHITE, textAlign: 'center' },
  expandAll: {
    ...Layout.rowRowSpaceBetween,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingVertical: PADDING_INCREMENT,
    borderBottomWidth: PADDING_INCREMENT,
    borderBottomColor: COLORS.BACKGROUND_GRAY,
    backgroundColor: COLORS.WHITE,
  },
  expandAllText: { flexShrink: 1, fontSize: 14 },
  skip: { padding: PADDING_INCREMENT, fontWeight: 'bold', textAlign: 'center', color: COLORS.BLUE },
  gap: { height: 2 * PADDING_INCREMENT, backgroundColor: COLORS.BACKGROUND_GRAY },
  footer: { padding: 24 },
  end: { fontSize: 14, fontStyle: 'italic', textAlign: 'center' },
  retry: { fontSize: 14, fontWeight: 'bold', textAlign: 'center', color: COLORS.BLUE },
  dayBar: { ...Layout.rowJustifiedCentered, paddingVertical: 2 * PADDING_INCREMENT },
  // A margin, not padding: that would belong to the button, which would take taps that are meant for the arrows.
  dayButton: { marginHorizontal: 24, paddingVertical: 2 },
  day: { fontSize: 14, fontWeight: 'bold' },
});
