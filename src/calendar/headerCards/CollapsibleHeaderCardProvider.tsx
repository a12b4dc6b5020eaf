import { createContext, useState } from 'react';
import type { StreakSummary } from '@/calendar/api';

const nothing = () => {};

/** What the cards above the sessions of all days share. Outside the own calendar there are none. */
export const CollapsibleHeaderCardContext = createContext({
  isNutritionCardCollapsed: false,
  setIsNutritionCardCollapsed: nothing as (isCollapsed: boolean) => void,
  isStreaksCardCollapsed: false,
  setIsStreaksCardCollapsed: nothing as (isCollapsed: boolean) => void,
  /** The last that came: a page that is built again shows it at once. */
  streakSummary: undefined as StreakSummary | undefined,
  setStreakSummary: nothing as (summary: StreakSummary) => void,
});

export function CollapsibleHeaderCardProvider({ children }: { children: React.ReactNode }) {
  const [isNutritionCardCollapsed, setIsNutritionCardCollapsed] = useState(false);
  const [isStreaksCardCollapsed, setIsStreaksCardCollapsed] = useState(false);
  const [streakSummary, setStreakSummary] = useState<StreakSummary>();
  return (
    <CollapsibleHeaderCardContext
      value={{
        isNutritionCardCollapsed,
        setIsNutritionCardCollapsed,
        isStreaksCardCollapsed,
        setIsStreaksCardCollapsed,
        streakSummary,
        setStreakSummary,
      }}
    >
      {children}
    </CollapsibleHeaderCardContext>
  );
}
