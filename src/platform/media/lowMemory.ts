import { manufacturer, systemName, systemVersion, totalMemory } from '@/platform/device/device';

const LOW_MEMORY_BYTES = 2_000_000_000;

/** Whether the phone is known to end apps behind its camera. */
export const isAndroidDeviceLowMemory = () =>
  systemName === 'Android' &&
  ((manufacturer === 'samsung' && Number(systemVersion) < 11) ||
    (totalMemory !== null && totalMemory <= LOW_MEMORY_BYTES));
