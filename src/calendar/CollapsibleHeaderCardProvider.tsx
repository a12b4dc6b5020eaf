/*
 * Holds the state that the header cards share and offers it, with its setters, to everything
 * inside.
 */
import { useState } from 'react';
import type { StreakSummary } from './api';
import { CollapsibleHeaderCardContext } from './CollapsibleHeaderCardContext';

export function CollapsibleHeaderCardProvider({ children }: { children: React.ReactNode }) {
  // Both cards start open, and this state lasts as long as the provider stays mounted.
  const [isNutritionCardCollapsed, setIsNutritionCardCollapsed] = useState(false);
  const [isStreaksCardCollapsed, setIsStreaksCardCollapsed] = useState(false);
  // Undefined until a card has stored a first summary.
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
