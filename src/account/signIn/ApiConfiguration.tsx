import { EnvironmentPicker } from '@/account/admin/EnvironmentPicker';
import { whenKept } from '@/core/device/keepOnDevice';
import { restart } from '@/platform/device/restart';

/** The way to another server before signing in. */
export function ApiConfiguration() {
  return <EnvironmentPicker onChange={() => whenKept().then(restart)} />;
}
