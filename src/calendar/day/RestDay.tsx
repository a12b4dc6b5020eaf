/*
 * Fills a day without training with either a welcome or the quote of the day, above an optional
 * refresh button. The choice depends on the user's teams and on when their onboarding began, read
 * from the store.
 */
import dayjs from 'dayjs';
import { StyleSheet } from 'react-native';
import { Fist } from '@/common/kit/art/Fist';
import { SecondaryButton } from '@/common/kit/buttons/SecondaryButton';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { Paragraph } from '@/common/kit/text/Paragraph';
import { useFeatureFlag } from '@/common/useFeatureFlag';
import { FEATURES } from '@/core/features';
import { useAppSelector } from '@/core/hooks';
import type { UserState } from '@/core/user';
import { DailyQuote } from './DailyQuote';
import { DayFiller } from './DayFiller';

const DAYS_OF_WELCOME = 7;

/** A user without a team has nobody to plan for them: for a week the calendar says how to begin. */
export function isNewWithoutTeam({ teams, track_athlete_onboarding: onboarding }: UserState) {
  // Any team ends the welcome, however recent the start.
  if (teams?.length) return false;
  // A missing start becomes null, which dayjs treats as invalid; undefined would be read as now
  // and welcome everybody without a start.
  const startedAt = dayjs(onboarding?.mobile_app_onboarding_flow_started_at ?? null);
  // A start 6.5 days ago passes, one 8 days ago does not.
  return startedAt.isValid() && dayjs().diff(startedAt, 'day', true) < DAYS_OF_WELCOME;
}

type RestDayProps = {
  /** Of the month. */
  day: number;
  refreshWeek: () => void;
};

export function RestDay({ day, refreshWeek }: RestDayProps) {
  // Worked out inside the selector, so the day is drawn again only when the answer flips, not on
  // each change to the user.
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

const styles = StyleSheet.create({
  title: { fontSize: 20, fontWeight: 'bold', textAlign: 'center', marginVertical: PADDING_INCREMENT },
  text: { textAlign: 'center' },
});
