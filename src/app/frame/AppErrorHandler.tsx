/*
 * Wraps the screens in a React error boundary. After an error React first derives the new state,
 * which swaps in the apology, and then calls componentDidCatch, which sends the report.
 */
import { Component } from 'react';
import { EventTrackingService } from '@/core/usage/EventTrackingService';
import { SEGMENT_EVENTS } from '@/core/usage/usageEvents';
import { appVersion, brand, model } from '@/platform/device/device';
import { Apology } from './Apology';

type Props = { children: React.ReactNode };

/** Catches what escapes a screen, reports it once, and apologises in place of the screens. */
export class AppErrorHandler extends Component<Props, { hasError: boolean }> {
  override state = { hasError: false };
  /**
   * A plain field, since changing it need not render anything.
   */
  private logged = false;

  /**
   * Nothing sets this back, so the screens return only with a new instance.
   */
  static getDerivedStateFromError() {
    return { hasError: true };
  }

  override componentDidCatch({ message, stack }: Error) {
    if (this.logged) return;
    this.logged = true;
    EventTrackingService.track(SEGMENT_EVENTS['App-Error-Boundary-Hit'].key, {
      appVersion,
      phoneType: ` ${brand} ${model}`,
      error: message,
      stack,
    });
  }

  override render() {
    return this.state.hasError ? <Apology /> : this.props.children;
  }
}
