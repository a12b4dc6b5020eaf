import { use } from 'react';
import { COLORS } from '@/common/kit/look/theme';
import { OnlineContext } from '@/common/OnlineContext';
import { useRequestState } from '@/core/useRequestState';
import { showMaintenanceAlert } from './maintenance';
import { StatusBarAlert } from './StatusBarAlert';

/** Tells that the device is offline or the server in maintenance, and that logging goes on. */
export function StatusBar() {
  const { online } = use(OnlineContext);
  const maintenance = useRequestState(({ maintenanceMode }) => maintenanceMode);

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
