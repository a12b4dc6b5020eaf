import { authenticatedFetch } from './client';
import { SEGMENT_EVENTS } from './usageEvents';

export const sendToTelemetry = (key: string, value: object, sendToSegment: boolean) =>
  authenticatedFetch('v5/telemetry/track', {
    method: 'POST',
    body: JSON.stringify({ value, key, source: 'mobile', sendToSegment }),
  });

export const EventTrackingService = {
  /** Sends a usage event; answers false for one that the table does not name. Never fails its caller. */
  track(key: string, properties: object = {}) {
    const event = key.replace(/\s/g, '');
    if (!Object.hasOwn(SEGMENT_EVENTS, event)) return false;
    sendToTelemetry(key, properties, true).catch(() => {});
    return true;
  },
};
