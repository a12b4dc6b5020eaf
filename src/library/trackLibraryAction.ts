/*
 * Sends a library event under one fixed key, leaving out `title` when it is missing or empty.
 */
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';

export const trackLibraryAction = (source: string, action: string, title?: string) =>
  EventTrackingService.track(SEGMENT_EVENTS['Library-Action-Selected'].key, {
    source,
    ...(title && { title }),
    action,
  });
