import { createContext } from 'react';
import type { StreakSummary } from './api';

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
