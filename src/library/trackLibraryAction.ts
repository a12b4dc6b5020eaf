import { EventTrackingService } from '@/core/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usageEvents';

export const trackLibraryAction = (source: string, action: string, title?: string) =>
  EventTrackingService.track(SEGMENT_EVENTS['Library-Action-Selected'].key, {
    source,
    ...(title && { title }),
    action,
  });
