import { useEffect } from 'react';
import { account, calendar, root, tabs } from './screens';

/** What people open where there may be no signal. Whoever adds a screen here has it loaded soon after the start. */
const inTurn = [
  tabs.CalendarNav,
  root.Logging,
  tabs.AccountNav,
  account.SettingsList,
  account.MyProgramming,
  calendar.SessionSummaryShareScreen,
  tabs.HistoryNav,
  tabs.ActivityNav,
  tabs.ChatNav,
  tabs.LibraryNav,
];

/** For so long the network is left to what the first screen loads. */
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
