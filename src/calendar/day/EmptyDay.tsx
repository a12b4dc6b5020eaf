/*
 * Supplies what a day shows when it has no cards: a quote with a button to create a session, a
 * rest day that may greet a new user instead, or a notice that the day could not be loaded. The
 * calendar day chooses among them; a day counts as empty only once its sessions are known. The
 * first two share one layout, which keeps the words in the middle and the button at the foot.
 */
import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Fist } from '@/common/kit/art/Fist';
import { Quote } from '@/common/kit/art/Quote';
import { PrimaryButton } from '@/common/kit/buttons/PrimaryButton';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { Layout, PADDING_INCREMENT } from '@/common/kit/look/layout';
import { EmptyState } from '@/common/kit/screens/EmptyState';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { useOfflineAlertMode } from '@/common/useOfflineAlertMode';
import { FEATURES } from '@/core/features';
import { useAppSelector } from '@/core/hooks';
import type { UserState } from '@/core/user/user';
import { REFRESH_BUTTON_ROOM } from '@/platform/scrolling/RefreshControl';
import { useColumnSize } from '@/platform/windows/columnSize';
import { restDayQuotes } from './restDayQuotes';

type EmptyDayProps = {
  /** Of the month. */
  day: number;
  createSession: () => void;
  /**
   * While true, the button shows activity.
   */
  isPlanning: boolean;
};

/** A coach's day without training. */
export function EmptyDay({ day, createSession, isPlanning }: EmptyDayProps) {
  // Creating a session is not attempted offline; the same button then explains why.
  const { online, showOfflineAlert } = useOfflineAlertMode();
  return (
    <DayFiller
      button={
        <PrimaryButton
          text="Create Session"
          showActivity={isPlanning}
          onPress={online ? createSession : showOfflineAlert}
        />
      }
    >
      <DailyQuote day={day} isLarge />
    </DayFiller>
  );
}

const DAYS_OF_WELCOME = 7;

/** A user without a team has nobody to plan for them: for a week the calendar says how to begin. */
export function isNewWithoutTeam({ teams, track_athlete_onboarding: onboarding }: UserState) {
  // Covers both a missing list and an empty one: neither counts as having a team.
  if (teams?.length) return false;
  // `?? null` matters: dayjs(undefined) is the present moment, which would make a user without a
  // start look brand new, while dayjs(null) is invalid and fails the check below.
  const startedAt = dayjs(onboarding?.mobile_app_onboarding_flow_started_at ?? null);
  // The difference is fractional: 6 days and 23 hours is about 6.96 and still welcome, exactly 7
  // is not.
  return startedAt.isValid() && dayjs().diff(startedAt, 'day', true) < DAYS_OF_WELCOME;
}

type RestDayProps = {
  /** Of the month. */
  day: number;
  /**
   * The calendar day passes its own refresh here, which reloads that day, or shows the offline
   * alert without a connection.
   */
  refreshWeek: () => void;
};

export function RestDay({ day, refreshWeek }: RestDayProps) {
  // The selector answers a plain boolean, so other changes to the user do not draw the day again.
  const isNew = useAppSelector(({ user }) => isNewWithoutTeam(user));
  const isOn = useFeatureFlag();
  return (
    <DayFiller
      button={
        !isOn(FEATURES.MOBILE_REMOVE_REFRESH_CALENDAR_BUTTON_V1) && (
          <SecondaryButton text="Refresh Calendar" onPress={refreshWeek} />
        )
      }
    >
      {isNew ? <Welcome /> : <DailyQuote day={day} />}
    </DayFiller>
  );
}

function Welcome() {
  return (
    <>
      <Fist height={40} width={52} />
      <Paragraph maxFontSizeMultiplier={1.5} style={styles.title}>
        {'Welcome to your\ntraining calendar'}
      </Paragraph>
      <Paragraph maxFontSizeMultiplier={1.5} style={styles.text}>
        Plan your first training session using our library of 1500+ exercises, and don't forget to log your
        reps & weights. To get started, click the blue + icon and select 'Create{'\u00a0'}Session.'
      </Paragraph>
    </>
  );
}

/** In place of a day that nothing is known of: it may well hold training. */
export function DayNotLoaded({ onRetry }: { onRetry: () => void }) {
  return (
    <EmptyState
      icon="calendar-alert"
      headerText="This day has not loaded"
      subText="Whatever you logged is safe. Try again in a moment."
      buttonText="Try Again"
      onPress={onRetry}
    />
  );
}

type DailyQuoteProps = {
  /** Of the month. */
  day: number;
  isLarge?: boolean;
};

function DailyQuote({ day, isLarge = false }: DailyQuoteProps) {
  // Taken apart without a fallback, so `day` must be a key of the quotes: the day of the month,
  // counted from 1.
  const { quote, person } = restDayQuotes[day];
  const size = { fontSize: isLarge ? 14 : 12 };
  return (
    <>
      {isLarge ? <Quote height={60} width={60} /> : <Quote height={40} width={52} />}
      <Paragraph maxFontSizeMultiplier={2} style={[styles.quote, size]}>
        {quote}
      </Paragraph>
      <Paragraph maxFontSizeMultiplier={2} style={[styles.person, size]}>
        {person}
      </Paragraph>
    </>
  );
}

/**
 * `button` may also be `false`, which React draws as nothing; the rest day relies on that when its
 * flag removes the button.
 */
type DayFillerProps = { children: React.ReactNode; button?: React.ReactNode };

/** The calendar's dates, the streaks card, the buttons and the tabs must fit as well. */
const HEIGHT_AROUND = 388 + REFRESH_BUTTON_ROOM;

/** Fills a day without training: a few words in its middle, and a button at its foot. */
function DayFiller({ children, button }: DayFillerProps) {
  // The words get a little over half the height, unless that would push the button off a low
  // screen. If HEIGHT_AROUND were 400, a height of 1000 gives min(530, 600) = 530, and 700 gives
  // min(380, 300) = 300.
  const { height } = useColumnSize();
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.column, { paddingBottom: bottom + 2 * PADDING_INCREMENT }]}>
      <View style={[styles.words, { minHeight: Math.min(height / 2 + 30, height - HEIGHT_AROUND) }]}>
        {children}
      </View>
      {button}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 20, fontWeight: 'bold', textAlign: 'center', marginVertical: PADDING_INCREMENT },
  text: { textAlign: 'center' },
  quote: { textAlign: 'center', marginTop: PADDING_INCREMENT },
  person: { textAlign: 'center', marginTop: PADDING_INCREMENT, fontWeight: 'bold' },
  column: { flex: 1, justifyContent: 'space-between', alignItems: 'center' },
  words: { ...Layout.columnJustifyCenter, paddingHorizontal: 4 * PADDING_INCREMENT },
});
