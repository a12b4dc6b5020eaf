import { useEffect } from 'react';
import { lazyScreen } from '@/common/kit/screens/lazyScreen';

// What people open where there may be no signal. Whoever adds a screen here has it loaded soon after the start.
export const Calendar = lazyScreen(() => import('@/calendar/Calendar'), 'Calendar');
export const Logging = lazyScreen(() => import('@/logging/Logging'), 'Logging');
export const AthleteProfile = lazyScreen(() => import('@/analytics/AthleteProfile'), 'AthleteProfile');
export const AccountSettings = lazyScreen(() => import('@/account/AccountSettings'), 'AccountSettings');
export const History = lazyScreen(() => import('@/history/History'), 'History');
export const Activity = lazyScreen(() => import('@/teams/Activity'), 'Activity');
export const Chat = lazyScreen(() => import('@/messaging/Chat'), 'Chat');
export const LibraryNav = lazyScreen(() => import('@/library/LibraryNav'), 'LibraryNav');
/** The calendar shows it: here its script is loaded. */
const PostSessionSummary = lazyScreen(() => import('@/analytics/PostSessionSummary'), 'PostSessionSummary');

const inTurn = [
  Calendar,
  Logging,
  PostSessionSummary,
  AthleteProfile,
  AccountSettings,
  History,
  Activity,
  Chat,
  LibraryNav,
];

/** The first screen comes first. */
const START_MS = 3000;
const RETRY_MS = 10_000;

/** Loads the scripts of these screens one after the other, until all are there. */
export function useScreensAhead(isFirstScreenShown: boolean) {
  useEffect(() => {
    if (!isFirstScreenShown) return;
    let isStopped = false;
    let next = setTimeout(loadAll, START_MS);

    async function loadAll() {
      let areAllThere = true;
      for (const { preload } of inTurn) {
        if (isStopped) return;
        if (!(await preload())) areAllThere = false;
      }
      if (!areAllThere && !isStopped) next = setTimeout(loadAll, RETRY_MS);
    }
    return () => {
      isStopped = true;
      clearTimeout(next);
    };
  }, [isFirstScreenShown]);
}
