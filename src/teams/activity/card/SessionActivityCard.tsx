/*
 * Shows one entry of the activity feed: a placeholder while its session loads, a message with a
 * retry button when that fails, and otherwise the card. The loaded session goes down as `shown` to
 * the header, figures, notes, comment and rollup. `noteLeaving` goes down to the parts that open
 * another screen. They call it before they navigate, and when the feed has focus again, the card
 * that was marked fetches its session anew. The rollup gets a store of its own, because loading a
 * feed session does not put it into the app's training state.
 */
import { useNavigation } from '@react-navigation/native';
import { memo, useDeferredValue, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { openDayOfSession } from '@/calendar/openDay';
import { SessionRollup } from '@/calendar/session/SessionRollup';
import { formatDay } from '@/common/dates';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { FontStyles, QUIET_TEXT_COLOR } from '@/common/kit/look/typography';
import { Avatar } from '@/common/kit/pictures/Avatar';
import { MessagingIcon } from '@/common/kit/pictures/MessagingIcon';
import { Heading } from '@/common/kit/text/Heading';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { explain } from '@/core/feedback';
import { useAppDispatch, useAppSelector } from '@/core/hooks';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { TouchArea } from '@/platform/touch/TouchArea';
import { selectIsExpanded } from '@/teams/activity/activitySlice';
import { type FeedSession, useFeedSessionQuery, useStoreWith } from '@/teams/activity/feedSession';
import type { ActivityEntry } from '@/teams/api';
import { useCoachedAthlete } from '@/teams/coached';
import { CardPlaceholder } from './CardPlaceholder';
import { SessionComment, useShownComment } from './SessionComment';
import { SessionFigures } from './SessionFigures';
import { getNotesForSession } from './sessionNotes';

/** What somebody did in a session, and what they said about it. */
export const SessionActivityCard = memo(function SessionActivityCard({ entry }: { entry: ActivityEntry }) {
  const { programWorkoutId, teamId, sessionId, athleteId } = entry;
  // For the coach's own session the query goes out without `athleteId`, which is how `feedSession`
  // tells it from an athlete's.
  const isOwn = useAppSelector(({ user }) => user.id === athleteId);
  const { data, error, refetch } = useFeedSessionQuery({
    programWorkoutId,
    teamId,
    sessionId,
    ...(!isOwn && { athleteId }),
  });
  const noteLeaving = useReloadOnReturn(refetch);
  // Drawn in small pieces of time, so that a card that arrives does not hold up the scrolling.
  const shown = useDeferredValue(data);
  // Checked before the error, so a card that is already drawn stays when a later reload fails.
  if (shown) return <Card shown={shown} entry={entry} noteLeaving={noteLeaving} />;
  // `data` can be there while the deferred `shown` is still undefined. The placeholder stays for
  // that moment, rather than a failure or a gap.
  if (!error || data) return <CardPlaceholder />;
  // Only a session that no longer exists is left out. Any other failure is shown: it must not look like a day without
  // training.
  if ('reason' in error && error.reason === 'gone') return null;
  return (
    <View style={styles.failure}>
      <Paragraph>{`This session did not load. ${explain(error)}`}</Paragraph>
      <SecondaryButton text="Try Again" onPress={refetch} />
    </View>
  );
});

/** Loads a card's session again when the coach returns from its comments or the calendar, where it may have changed. */
function useReloadOnReturn(reload: () => unknown) {
  // The listener is on the screen's navigation, so its focus event reaches every mounted card, not
  // just the one that was left.
  const navigation = useNavigation();
  // A ref and not state: marking the card must not draw it again, and the mark is read only when
  // focus returns.
  const hasLeft = useRef(false);
  // An effect event sees the `reload` of the latest render, so the listener below need not be
  // removed and added whenever that function changes.
  const reloadNow = useEffectEvent(() => {
    // Without this check each mounted card would send a request on every focus. The mark is
    // cleared afterwards, so one departure leads to one reload.
    if (hasLeft.current) reload();
    hasLeft.current = false;
  });
  // `addListener` returns the function that unsubscribes, and the effect hands it on as its
  // cleanup.
  useEffect(() => navigation.addListener('focus', () => reloadNow()), [navigation]);
  // Must be called before the screen changes. A way out that does not call it leaves the card as
  // it was on return.
  return () => {
    hasLeft.current = true;
  };
}

type CardProps = { shown: FeedSession; entry: ActivityEntry; noteLeaving: () => void };

function Card({ shown, entry, noteLeaving }: CardProps) {
  const athlete = useCoachedAthlete(shown.session.athleteId);
  const user = useAppSelector((state) => state.user);
  const isExpandedByDefault = useAppSelector(selectIsExpanded);
  // Starts closed with each mount, and counts only while the feed is not expanded by default;
  // otherwise the button is absent and the rollup is shown anyway.
  const [isExpanded, setIsExpanded] = useState(false);
  const { athleteFullName } = shown.session;
  // `||` rather than `??`, so an empty name falls through as well. The user's own name comes last,
  // for a session that has no athlete. `trim` removes the space left over when one of its two
  // parts is empty.
  const name = athleteFullName || athlete?.fullName || `${user.name_first} ${user.name_last}`.trim();
  const date = formatDay(entry.date, 'feed');

  function toggle() {
    // `isExpanded` keeps its old value until the next render, so both lines negate it: on opening,
    // false gives true for the state and for the tracked event alike.
    setIsExpanded(!isExpanded);
    EventTrackingService.track(SEGMENT_EVENTS.HomeSeeMorePressed.key, { expanded: !isExpanded });
  }

  return (
    <View testID="activity-card" style={styles.card}>
      {/* People who go from heading to heading look for athletes, not for days. */}
      <Heading level={2} aria-label={`${name}, ${date}`} style={styles.date}>
        {date}
      </Heading>
      <CardHeader
        shown={shown}
        name={name}
        noteLeaving={noteLeaving}
        picture={shown.session.athleteId ? athlete?.imageProfile : user.profileThumb}
      />
      <SessionFigures {...shown} />
      <Notes shown={shown} />
      {!isExpandedByDefault && (
        <TouchArea
          reach={12}
          aria-expanded={isExpanded}
          aria-label={`${isExpanded ? 'See Less' : 'See More'} of ${name}, ${shown.session.title || date}`}
          onPress={toggle}
          style={styles.more}
        >
          <Paragraph style={styles.link}>{isExpanded ? 'See Less' : 'See More'}</Paragraph>
        </TouchArea>
      )}
      <SessionComment shown={shown} name={name} noteLeaving={noteLeaving} />
      {(isExpandedByDefault || isExpanded) && <Rollup shown={shown} />}
    </View>
  );
}

function Rollup({ shown }: { shown: FeedSession }) {
  // Hooks below this Provider read a copy of the app's state whose training lookups hold this
  // session's records. Dispatching still goes to the app's store. `Rollup` is mounted only while
  // the card is expanded, so a closed card does not build the copy.
  const store = useStoreWith(shown);
  return (
    <Provider store={store}>
      <View style={styles.rollup}>
        <SessionRollup sessionId={shown.session.id} />
      </View>
    </Provider>
  );
}

type CardHeaderProps = Omit<CardProps, 'entry'> & { name: string; picture: string | null | undefined };

/**
 * An empty `title` is replaced by the date in the spoken label. The line about a move appears only
 * when the session's date differs from the prescribed one.
 */
function CardHeader({ shown: { session }, name, picture, noteLeaving }: CardHeaderProps) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { id: sessionId, title, dateString, prescribedDateString, isPersonalCalendar, athleteId } = session;

  function open() {
    EventTrackingService.track(SEGMENT_EVENTS.HomeNavigateToAthleteCalendar.key, { athleteId, sessionId });
    // Marks the card before the calendar opens, so that the return to the feed loads the session
    // again.
    noteLeaving();
    // `isFocused` is handed over uncalled, so that it can be asked later, when the answer may have
    // changed.
    dispatch(openDayOfSession(session, navigation.isFocused));
  }

  return (
    <View style={styles.header}>
      <Pressable
        role="button"
        aria-label={`${name}, ${title || dateString}: show on the calendar`}
        onPress={open}
        style={({ pressed }) => [styles.person, pressed && styles.pressed]}
      >
        <Avatar url={picture} />
        <View style={styles.titles}>
          <Paragraph style={styles.link}>{name}</Paragraph>
          <Paragraph style={styles.title}>{title}</Paragraph>
          {dateString !== prescribedDateString && (
            <Paragraph style={styles.moved}>{`Moved from ${prescribedDateString}`}</Paragraph>
          )}
        </View>
      </Pressable>
      {isPersonalCalendar && (
        <View style={styles.pill}>
          <Paragraph style={styles.pillText}>Athlete Created</Paragraph>
        </View>
      )}
    </View>
  );
}

function Notes({ shown }: { shown: FeedSession }) {
  // When there is no comment, its content is undefined and equals no note, since
  // `getNotesForSession` leaves out empty ones. The texts must match exactly: "Felt good" is
  // dropped beside the comment "Felt good", but kept beside "Felt good!".
  const comment = useShownComment(shown.session);
  // A note that was shared stands below, as the latest comment.
  const notes = getNotesForSession(shown).filter(({ notes: text }) => text !== comment?.content);
  // A note on the whole session has no title, and so stands without icon and heading. Notes on a
  // block or an exercise get both.
  return notes.map(({ id, notes: text, title }) => (
    <View key={id} style={styles.note}>
      {title !== undefined && <MessagingIcon fillColor={COLORS.BLACK} height={16} />}
      <View style={styles.noteText}>
        {title !== undefined && <Paragraph style={styles.noteTitle}>{title}</Paragraph>}
        <Paragraph style={styles.title}>{text}</Paragraph>
      </View>
    </View>
  ));
}

const styles = StyleSheet.create({
  card: { paddingTop: 2 * PADDING_INCREMENT, backgroundColor: COLORS.WHITE },
  failure: { padding: 2 * PADDING_INCREMENT, backgroundColor: COLORS.WHITE },
  date: {
    paddingHorizontal: 2 * PADDING_INCREMENT,
    fontFamily: FontStyles.boldFont,
    fontSize: 18,
    color: COLORS.FOREGROUND,
  },
  header: { ...Layout.rowRowJustifiedTopLeft, padding: 2 * PADDING_INCREMENT, gap: PADDING_INCREMENT },
  person: { ...Layout.rowRowJustifiedTopLeft, flex: 1, gap: 1.5 * PADDING_INCREMENT },
  pressed: { opacity: 0.6 },
  titles: { flex: 1 },
  title: { fontSize: 14 },
  link: { fontSize: 14, fontWeight: 'bold', color: COLORS.BLUE },
  moved: { fontSize: 12, color: QUIET_TEXT_COLOR },
  pill: {
    paddingHorizontal: PADDING_INCREMENT,
    paddingVertical: 2,
    borderRadius: 12,
    backgroundColor: COLORS.DARK_GRAY,
  },
  pillText: { fontSize: 12, fontWeight: 'bold', color: COLORS.ALWAYS_WHITE },
  note: {
    ...Layout.rowRowJustifiedTopLeft,
    gap: PADDING_INCREMENT,
    paddingHorizontal: 2 * PADDING_INCREMENT,
    paddingBottom: PADDING_INCREMENT,
  },
  noteText: { flex: 1 },
  noteTitle: { fontSize: 12, fontWeight: 'bold' },
  more: { alignSelf: 'flex-start', marginLeft: 24, marginVertical: PADDING_INCREMENT },
  rollup: { paddingBottom: 2 * PADDING_INCREMENT },
});
