/*
 * Picks the one alert that fits the connection and the request store, or shows nothing when both
 * are in order.
 */
import { use, useSyncExternalStore } from 'react';
import { OnlineContext } from '@/common/OnlineContext';
import { COLORS } from '@/common/theme';
import { getRequestState, getRequestStore } from '@/core/requestStore';
import { showMaintenanceAlert } from './maintenance';
import { StatusBarAlert } from './StatusBarAlert';

/**
 * Defined outside the component to keep its identity, as React would subscribe anew on each render
 * otherwise.
 */
const subscribe = (onChange: () => void) => getRequestStore().subscribe(onChange);
const isInMaintenance = () => getRequestState().maintenanceMode;

/** Tells that the device is offline or the server in maintenance, and that logging goes on. */
export function StatusBar() {
  const { online } = use(OnlineContext);
  const maintenance = useSyncExternalStore(subscribe, isInMaintenance);

  // Being offline comes first: with both true, only the offline bar appears.
  if (!online) {
    return (
      <StatusBarAlert
        text="Offline Mode: Logging data saved locally."
        backgroundColor={COLORS.ALWAYS_BLACK}
      />
    );
  }
  if (!maintenance) return null;
  return (
    <StatusBarAlert
      text="Under Maintenance: What does this mean?"
      backgroundColor={COLORS.BLUE}
      onPress={showMaintenanceAlert}
    />
  );
}
