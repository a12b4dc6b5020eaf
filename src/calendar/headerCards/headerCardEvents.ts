/*
 * Gives the header cards one common form for their usage events: feature, location and details.
 */
import type { StreakSummary } from '@/calendar/api';
import { EventTrackingService } from '@/core/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usageEvents';

/**
 * These names are also keys of SEGMENT_EVENTS, so a new one needs an entry there.
 */
type HeaderCardEvent = 'FeatureViewed' | 'FeatureEngaged';

/** `details` is a list of records with one value each. */
export const trackHeaderCard = (event: HeaderCardEvent, feature: string, details: unknown) =>
  EventTrackingService.track(SEGMENT_EVENTS[event].key, {
    feature,
    location: 'Athlete Calendar',
    details,
  });

/**
 * Toggling counts as engagement: "Streaks" with true becomes "Streaks - Card Collapsed".
 */
export const trackToggleCardCollapse = (card: string, isCollapsed: boolean, details: unknown) =>
  trackHeaderCard('FeatureEngaged', `${card} - Card ${isCollapsed ? 'Collapsed' : 'Expanded'}`, details);

/**
 * Returns both records even without a summary, with undefined as their values.
 */
export const getStreakDetails = (summary?: StreakSummary) => [
  { currentToLongestStreakRatio: summary?.currentToLongestStreakRatio },
  { hasLoggedSessionInCurrentWeek: summary?.hasLoggedSessionInCurrentWeek },
];
