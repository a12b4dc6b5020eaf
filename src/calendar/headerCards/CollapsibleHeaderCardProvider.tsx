/*
 * Keeps the collapsed state of the nutrition and the streaks card in one place above the days, so
 * that folding a card on one day folds it on the others under the same provider.
 */
import { createContext, useState } from 'react';

/**
 * Lets a card drawn without the provider call its setter: the tap then changes nothing, and the
 * card stays expanded.
 */
const nothing = () => {};

/** What the cards above the sessions of all days share. Outside the own calendar there are none. */
export const CollapsibleHeaderCardContext = createContext({
  isNutritionCardCollapsed: false,
  setIsNutritionCardCollapsed: nothing as (isCollapsed: boolean) => void,
  isStreaksCardCollapsed: false,
  setIsStreaksCardCollapsed: nothing as (isCollapsed: boolean) => void,
});

export function CollapsibleHeaderCardProvider({ children }: { children: React.ReactNode }) {
  // Lives as long as the provider is mounted; a new mount starts expanded.
  const [isNutritionCardCollapsed, setIsNutritionCardCollapsed] = useState(false);
  const [isStreaksCardCollapsed, setIsStreaksCardCollapsed] = useState(false);
  return (
    <CollapsibleHeaderCardContext
      value={{
        isNutritionCardCollapsed,
        setIsNutritionCardCollapsed,
        isStreaksCardCollapsed,
        setIsStreaksCardCollapsed,
      }}
    >
      {children}
    </CollapsibleHeaderCardContext>
  );
}
