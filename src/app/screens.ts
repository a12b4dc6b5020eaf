import { accountScreens } from '@/account/screens';
import { signInScreens } from '@/account/signInScreens';
import { analyticsScreens } from '@/analytics/screens';
import { calendarScreens } from '@/calendar/screens';
import { stack } from '@/common/kit/screens/screen';
import { historyScreens } from '@/history/screens';
import { leaderboardScreens } from '@/leaderboard/screens';
import { libraryScreens } from '@/library/screens';
import { loggingScreens } from '@/logging/screens';
import { messagingScreens } from '@/messaging/screens';
import { notificationScreens } from '@/notifications/screens';
import { programmingScreens } from '@/programming/screens';
import { sharingScreens } from '@/sharing/screens';
import { yearScreens } from '@/sharing/yearScreens';
import { activityScreens } from '@/teams/activityScreens';
import { teamScreens } from '@/teams/screens';

// Each feature lists its screens under the stacks that they open in. The first screen of a stack is its start.

export const { history } = historyScreens;

/** What opens from the editor of a session, in both stacks that have one: the calendar's and the library's. */
export const { editor } = programmingScreens;

export const library = {
  ...libraryScreens.library,
  ...calendarScreens.library,
  ...programmingScreens.library,
  ...teamScreens.library,
};

export const calendar = {
  ...calendarScreens.calendar,
  ...analyticsScreens.calendar,
  ...programmingScreens.calendar,
  ...sharingScreens.calendar,
  ...teamScreens.calendar,
  Library: stack(library, { presentation: 'modal' }),
};

export const account = {
  ...analyticsScreens.account,
  ...accountScreens.account,
  ...calendarScreens.account,
  ...notificationScreens.account,
  ...teamScreens.account,
};

export const logging = {
  ...loggingScreens.logging,
  ...historyScreens.logging,
  ...leaderboardScreens.logging,
};

export const tabs = {
  ActivityNav: stack(activityScreens.activity),
  CalendarNav: stack(calendar),
  HistoryNav: stack(history),
  ChatNav: stack(messagingScreens.chat),
  LibraryNav: stack(library),
  AccountNav: stack(account),
};

/** What opens over the tabs, or before there are any. */
export const root = {
  ...accountScreens.root,
  ...leaderboardScreens.root,
  ...loggingScreens.root,
  ...messagingScreens.root,
  ...notificationScreens.root,
  ...signInScreens.root,
  ...teamScreens.root,
  ...yearScreens.root,
  Logging: stack(logging, { animation: 'slide_from_bottom', gestureEnabled: false }),
  HistoryNavModal: stack(history, { animation: 'slide_from_bottom', presentation: 'modal' }),
};
