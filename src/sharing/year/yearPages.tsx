/*
 * Turns the review of a year into the list of story pages, each with its content, its background,
 * an optional picture and the details for the usage event. Pages are collected through add, so the
 * order of the calls is the order of the story. The intro comes first; a year without any card
 * gets one more page and ends there, while other years run through the cards to the farewell.
 */
import { COLORS } from '@/common/kit/look/theme';
import type { YearInReview } from '@/sharing/api';
import { Ground } from '@/sharing/story/Ground';
import type { StoryPage } from '@/sharing/story/StoryScreen';
import { BigLiftsCard } from './BigLiftsCard';
import { GainsCard } from './GainsCard';
import { IntroCard } from './IntroCard';
import { YEAR_COLORS } from './look';
import { NoDataCard } from './NoDataCard';
import { OrgCard } from './OrgCard';
import { PersonalRecordsCard } from './PersonalRecordsCard';
import { SessionsCard } from './SessionsCard';
import { ThankYouCard } from './ThankYouCard';
import { TopExercisesCard } from './TopExercisesCard';
import { VolumeCard } from './VolumeCard';

/**
 * Details are required here, so a page without figures carries an empty object.
 */
type YearPage = StoryPage & {
  /** The figures of the card, for the usage event. */
  details: object;
};

/**
 * Backgrounds take turns by position: the pages at 0, 1 and 2 are steep, high and low, and the one
 * at 3 is steep again.
 */
const GROUNDS = ['steep', 'high', 'low'] as const;

/** The cards of a year, in their order. What there is nothing to tell of is left out. */
export function yearPages(review: YearInReview): YearPage[] {
  // Any of the cards may be absent, which the checks below rely on.
  const { year, user, cards } = review;
  const { volume, personalRecords, bigLifts, sessions, gains, orgs, topExercises } = cards;
  const pages: YearPage[] = [];

  // Leaving out the details also leaves out the picture, while an empty object keeps it. The
  // length is read before the push, so it is the index of the new page; a card that is left out
  // shifts the backgrounds of those after it.
  function add(key: string, content: React.ReactElement, details?: object) {
    pages.push({
      key,
      content,
      ground: (
        <Ground
          color={COLORS.ALWAYS_BLACK}
          stroke={GROUNDS[pages.length % GROUNDS.length]}
          strokeColor={YEAR_COLORS.BLUE}
        />
      ),
      picture: details && { name: `Vantorix${key}`, type: 'image/png', isSticker: true },
      details: details ?? {},
    });
  }

  add('intro', <IntroCard year={year} />);
  // Has to come before the big lifts and gains, which are added without a check of their own.
  // Returning here also skips the farewell.
  if (Object.values(cards).every((card) => !card)) {
    add('noData', <NoDataCard year={year} />);
    return pages;
  }
  if (volume) add('volume', <VolumeCard user={user} volume={volume} />, { ...volume, units: user.units });
  if (personalRecords) {
    const { count, numExercises, percentAboveAverage } = personalRecords;
    add('personalRecords', <PersonalRecordsCard {...personalRecords} />, {
      count,
      num_exercises: numExercises,
      percent_above_average: percentAboveAverage,
    });
  }
  // Added even if there are no big lifts. Spreading undefined or null gives no fields, so the
  // details then hold just the units.
  add('bigLifts', <BigLiftsCard user={user} bigLifts={bigLifts} />, { ...bigLifts, units: user.units });
  if (sessions) {
    add('sessions', <SessionsCard {...sessions} />, {
      sessions_per_month: sessions.sessionsPerMonth,
      total_sessions: sessions.totalSessions,
      highest_month_amount: sessions.highestMonthAmount,
    });
  }
  add('gains', <GainsCard gains={gains} />, { ...gains });
  // One page for each organisation, numbered from 1 to keep the keys apart: org-1, org-2. Without
  // orgs the loop runs over an empty array.
  for (const [index, organisation] of orgs?.items.entries() ?? []) {
    add(`org-${index + 1}`, <OrgCard {...organisation} />, organisation);
  }
  if (topExercises) {
    // The details get every title, though the card shows no more than three.
    const titles = topExercises.items.map(({ title }) => title);
    add('topExercises', <TopExercisesCard titles={titles} />, titles);
  }
  // If one of the three is absent, the chain yields that absent value and the details become an
  // empty object below. The page then still has a picture, because an empty object is truthy.
  const totals = volume &&
    personalRecords &&
    sessions && {
      total_volume: volume.weight,
      units: user.units,
      total_prs: personalRecords.count,
      total_sessions: sessions.totalSessions,
    };
  add('thankYou', <ThankYouCard {...review} />, totals ?? {});
  return pages;
}
