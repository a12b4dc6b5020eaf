/*
 * Puts the streaks content into the collapsible frame and ties it to the shared collapsed state.
 */
import { use } from 'react';
import { useStreaksSummaryQuery } from '@/calendar/api';
import { CollapsibleHeaderCard } from './CollapsibleHeaderCard';
import { CollapsibleHeaderCardContext } from './CollapsibleHeaderCardProvider';
import { getStreakDetails, trackToggleCardCollapse } from './headerCardEvents';
import { StreaksCard } from './StreaksCard';

export function StreaksHeaderCard() {
  const { isStreaksCardCollapsed, setIsStreaksCardCollapsed } = use(CollapsibleHeaderCardContext);
  // Used here for the statistics alone. While nothing has loaded, a toggle still works and is
  // reported with undefined values.
  const { data: streakSummary } = useStreaksSummaryQuery();

  // Takes the new state as its argument, so the report matches what was just set.
  function toggle(isCollapsed: boolean) {
    setIsStreaksCardCollapsed(isCollapsed);
    trackToggleCardCollapse('Streaks', isCollapsed, getStreakDetails(streakSummary));
  }

  return (
    <CollapsibleHeaderCard
      title="Streaks"
      isCollapsed={isStreaksCardCollapsed}
      handleToggleCardCollapse={toggle}
      cardContent={<StreaksCard />}
    />
  );
}
