import { use, useEffect, useEffectEvent, useState } from 'react';
import { getStreaksSummary } from '@/calendar/api';
import { isGood } from '@/core/client';
import { Megaphone } from '@/core/Megaphone';
import { EVENTS as USER_EVENTS } from '@/core/user';
import { EVENTS } from '@/training/training';
import { CollapsibleHeaderCardContext } from './CollapsibleHeaderCardProvider';

/** After each of these a week may count that did not, or the other way round. */
const CHANGES = [EVENTS.FINISH_SESSION, EVENTS.REFRESH_CALENDAR, USER_EVENTS.REFRESH_ATHLETE_GRAPHS];

/** How many weeks in a row the user has trained, kept up to date. */
export function useStreaksCard() {
  const { streakSummary, setStreakSummary } = use(CollapsibleHeaderCardContext);
  const [isLoading, setIsLoading] = useState(true);
  const [error, setError] = useState('');

  async function loadStreaks() {
    setIsLoading(true);
    const reply = await getStreaksSummary().catch(() => undefined);
    if (isGood(reply)) setStreakSummary(reply);
    setError(isGood(reply) ? '' : 'Failed to load streaks');
    setIsLoading(false);
  }

  const reload = useEffectEvent(loadStreaks);
  useEffect(() => {
    // The device takes its time to tell its time zone: the sessions are drawn first.
    const waiting = setTimeout(() => reload());
    const subscriptions = CHANGES.map((event) => Megaphone.getInstance().addListener(event, () => reload()));
    return () => {
      clearTimeout(waiting);
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);

  return { isLoading, error, streakSummary, loadStreaks };
}
