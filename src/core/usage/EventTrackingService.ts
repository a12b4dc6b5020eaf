import { ask } from '@/core/server/ask';
import { logEvent } from '@/platform/services/analytics';
import { SEGMENT_EVENTS } from './usageEvents';

type Properties = { notes?: unknown; [name: string]: unknown };

export const sendToTelemetry = (key: string, value: Properties, sendToSegment: boolean) =>
  ask('v5/telemetry/track', { method: 'POST', body: { value, key, source: 'mobile', sendToSegment } });

export const EventTrackingService = {
  /**
   * Sends a usage event, and answers whether `SEGMENT_EVENTS` knows it. Whoever calls goes on at once: an event
   * that does not arrive is lost.
   */
  track(key: string, properties: Properties = {}) {
    const event = key.replace(/\s/g, '');
    if (!Object.hasOwn(SEGMENT_EVENTS, event)) return false;
    // What an athlete notes about a session is for the coach at most: only whether there is a note goes out.
    const value = 'notes' in properties ? { ...properties, notes: Boolean(properties.notes) } : properties;
    logEvent(event, value).catch(() => {});
    sendToTelemetry(key, value, true);
    return true;
  },
};
